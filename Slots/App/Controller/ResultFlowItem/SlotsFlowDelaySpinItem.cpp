#include "Slots/App/Controller/ResultFlowItem/SlotsFlowDelaySpinItem.h"

#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "Slots/App/View/Public/BottomBar.h"
#include "engine/WindowVisibility.h"

namespace slots {

void SlotsFlowDelaySpinItem::update(double dt) {
    if (isWindowVisible()) SlotsResultFlowItem::update(dt);
}

void SlotsFlowDelaySpinItem::start() {
    isOver = true;
    Engine::get().keepScreenOn();
    delegate->bottomBar->startSpin();
}

}  // namespace slots
