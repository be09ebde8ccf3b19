#include "Slots/App/Controller/ResultFlowItem/SlotsFlowDelaySpinItem.h"

#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "Slots/App/View/Public/BottomBar.h"
#include "engine/WindowVisibility.h"

namespace slots {

SlotsFlowDelaySpinItem::SlotsFlowDelaySpinItem(const StepOptions& options) {
    name = options.name;
    flowSort = options.sort;
    pauseFlow = options.isBlocking;
    delayTime = options.delay;
}

void SlotsFlowDelaySpinItem::update(double dt) {
    if (!isWindowVisible()) return;  // waits while the player can't see the game
    delayTime -= dt;
    if (delayTime <= 0) doAutoSpin();
}

void SlotsFlowDelaySpinItem::doAutoSpin() {
    isOver = true;
    Engine::get().keepScreenOn();
    delegate->bottomBar->startSpin();
}

}  // namespace slots
