#include "Slots/App/View/Base/PushedWidget.h"

#include "Common/Widget/Shade.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/ResultFlowItem/SlotsFlowPushEffectItem.h"
#include "Slots/App/Controller/SlotsResourceManager.h"
#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "Slots/App/View/Base/SlotsScreenLog.h"
#include "host/platform/SoundManager.h"

namespace slots {
void PushedWidget::init() {
    SlotsScreenLog::made(*this);
    if (!hearsNoKey) onBackKey(*this, [] {});
    BaseGameView::init();
}

void PushedWidget::onEnter() {
    BaseGameView::onEnter();
    SlotsScreenLog::entered(*this);
    if (!music.empty()) resources().playBgm(music);
    if (hushesMusic) hush();
    if (!sound.empty()) playSound(sound);
}

void PushedWidget::onExit() {
    SlotsScreenLog::left(*this);
    if (!sound.empty()) stopSound(sound);
    if (hasPausedMusic_) host::SoundManager::sharedInstance().resumeMusicBackground();
    if (!music.empty()) resources().stopMusicBackground();
    BaseGameView::onExit();
}

void PushedWidget::hush() {
    hasPausedMusic_ = gameView() && gameView()->isFreeSpin();
    if (hasPausedMusic_) {
        host::SoundManager::sharedInstance().pauseMusicBackground();
    } else {
        resources().stopMusicBackground();
    }
}

void PushedWidget::closeView() {
    if (auto step = flowItem.lock()) {
        step->popEffect();
    } else {
        remove();
    }
}

SlotsBaseGameView* PushedWidget::gameView() const {
    const auto step = flowItem.lock();
    return step ? step->delegate : nullptr;
}

}  // namespace slots
