/*
 * Runs a pop-up from creation to closing, with its sounds tied to entry and exit. The weak
 * flowItem decides how it closes: a live step ends itself through popEffect(), otherwise the
 * widget removes itself.
 */
#include "Slots/App/View/Base/PushedWidget.h"

#include "Common/Widget/PopupHelpers.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/ResultFlowItem/SlotsFlowPushEffectItem.h"
#include "Slots/App/Controller/SlotsResourceManager.h"
#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "Slots/App/View/Base/SlotsScreenLog.h"
#include "engine/base/Log.h"

namespace slots {
void PushedWidget::init() {
    SlotsScreenLog::created(*this);
    if (!ignoresBackKey) onBackKey(*this, [] {});
    BaseGameView::init();
}

void PushedWidget::onEnter() {
    BaseGameView::onEnter();
    SlotsScreenLog::entered(*this);
    // Tests whether music has a value, not whether it is empty: "" also overrides the current
    // music.
    if (music && gameView()) gameView()->muteMusicUntilFreeSpins();
    if (music) musicHandle_ = resources().overrideMusic(*music);
    if (!sound.empty()) playSound(sound);
}

void PushedWidget::onExit() {
    SlotsScreenLog::left(*this);
    if (!sound.empty()) stopSound(sound);
    // Gives up the override that onEnter() took.
    musicHandle_.reset();
    BaseGameView::onExit();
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
