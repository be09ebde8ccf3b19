#include "Slots/App/Controller/ResultFlowItem/SlotsLeadUp.h"

#include <utility>

#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "Slots/App/View/Base/SlotsFever.h"
#include "Slots/App/View/Base/SlotsSpinItemsWidget.h"
#include "Slots/App/View/Public/BottomBar.h"

namespace slots {

void SlotsLeadUp::update(SlotsBaseGameView& gameView, double dt) {
    SlotsFever& fever = SlotsFever::of(gameView);
    if (gameView.spinItemsView->isTurning() || fever.isOverReels()) return;
    if (!std::exchange(isSentOff_, true)) return fever.sendSpinOff();
    const double before = std::exchange(time_, time_ + dt);
    if (before == 0) fever.announceSpin();
    if (before >= SlotsFever::GATHERING || time_ < SlotsFever::GATHERING) return;
    gameView.turnReels();
    gameView.bottomBar->refreshFreeSpinCount();
}

}  // namespace slots
