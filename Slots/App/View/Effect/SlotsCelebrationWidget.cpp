#include "Slots/App/View/Effect/SlotsCelebrationWidget.h"

#include "Common/Messages.h"
#include "Common/NotificationCenter.h"
#include "Common/Widget/Shade.h"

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
    post(SlotsMoodMessage{SlotsMoodMessage::Mood::Glad, LEAPS});
}

void SlotsCelebrationWidget::tick(double dt) {
    celebration_->tick(dt);
}

}  // namespace slots
