#include "Slots/App/View/Effect/SlotsCelebrationWidget.h"

#include "Common/Messages.h"
#include "Common/NotificationCenter.h"
#include "Common/Widget/Shade.h"
#include "host/platform/SoundManager.h"

namespace slots {
namespace {
constexpr int LEAPS = 8;  // of the figures beside the reels
}

void SlotsCelebrationWidget::loadUI() {
    setSize(screenSize());
    celebration_ = add(create<SlotsWinCelebration>(look_, winValue_, [this] { close(); }));
    onBackKey(*this, [this] { celebration_->skip(); });
}

void SlotsCelebrationWidget::onEnter() {
    PushedWidget::onEnter();
    host::SoundManager::sharedInstance().setBackgroundMusicVolume(0);
    // The hero has leapt forward, where the screen shows him.
    post(look_.hasHero ? SlotsMoodMessage{SlotsMoodMessage::Mood::Away}
                       : SlotsMoodMessage{SlotsMoodMessage::Mood::Glad, LEAPS});
}

void SlotsCelebrationWidget::tick(double dt) {
    celebration_->tick(dt);
}

void SlotsCelebrationWidget::onExit() {
    if (look_.hasHero) post(SlotsMoodMessage{SlotsMoodMessage::Mood::Calm});
    host::SoundManager::sharedInstance().setBackgroundMusicVolume(1);
    PushedWidget::onExit();
}

}  // namespace slots
