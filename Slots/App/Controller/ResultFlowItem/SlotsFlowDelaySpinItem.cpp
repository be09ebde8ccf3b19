#include "Slots/App/Controller/ResultFlowItem/SlotsFlowDelaySpinItem.h"

#include "Slots/App/Controller/SlotsControl.h"
#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "Slots/App/View/Base/SlotsFever.h"
#include "Slots/App/View/Base/SlotsSpinItemsWidget.h"
#include "Slots/App/View/Public/BottomBar.h"
#include "engine/Sight.h"

namespace slots {
namespace {

constexpr double LONGEST_WAIT = 2;  // until a free spin, once nothing else is awaited

}  // namespace

SlotsFlowDelaySpinItem::SlotsFlowDelaySpinItem(const StepPlan& plan) {
    name = plan.name;
    flowSort = plan.sort;
    pauseFlow = plan.isBlocking;
    delayTime = plan.delay;
}

void SlotsFlowDelaySpinItem::update(double dt) {
    // Nothing is played behind the player's back; reels that turn already have their time-out running.
    if (!isSeen() && !delegate->spinItemsView->isTurning()) return;
    const bool isFree = name == SlotsStep::FreeSpin;
    if (isFree && delayTime <= LONGEST_WAIT) leadUp_.update(*delegate, dt);
    delayTime -= dt;
    if (delayTime > 0 || (isFree && SlotsFever::of(*delegate).isOverReels())) return;
    isOver = true;
    delegate->bottomBar->startSpin();
}

}  // namespace slots
