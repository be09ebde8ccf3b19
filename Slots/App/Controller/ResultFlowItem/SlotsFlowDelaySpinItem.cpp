#include "Slots/App/Controller/ResultFlowItem/SlotsFlowDelaySpinItem.h"

#include <utility>

#include "Slots/App/Controller/SlotsControl.h"
#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "Slots/App/View/Base/SlotsFever.h"
#include "Slots/App/View/Public/BottomBar.h"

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
    if (name == SlotsStep::FreeSpin && delayTime <= LONGEST_WAIT) leadUp(dt);
    delayTime -= dt;
    if (delayTime > 0) return;
    isOver = true;
    delegate->bottomBar->startSpin();
}

// Nobody waits before standing reels: light gathers, and they turn while the spin itself is not yet due.
void SlotsFlowDelaySpinItem::leadUp(double dt) {
    const double before = std::exchange(time_, time_ + dt);
    if (before == 0) SlotsFever::of(*delegate).announceSpin();
    if (before >= SlotsFever::GATHERING || time_ < SlotsFever::GATHERING) return;
    delegate->turnReels();
    delegate->bottomBar->refreshFreeSpinCount();
    SlotsFever::of(*delegate).reelsTurn();
}

}  // namespace slots
