/*
 * A game view with its own free-spin music and its own duration for the scatter step.
 */
#include "Slots/App/View/Base/Soccer/SlotsSoccerGameView.h"

#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/ResultFlowItem/SlotsFlowScatterElement.h"
#include "Slots/App/Controller/SlotsResourceManager.h"

namespace slots {
namespace {

// Runs during static initialisation and makes the view available under this name; the constant
// itself is not read.
const bool registered = GameViews::all().add<SlotsSoccerGameView>("SlotsSoccerGameView");

constexpr double TROPHIES_CELEBRATE = 3;

}  // namespace

void SlotsSoccerGameView::setFreeSpinMusic() {
    resources().setFreeSpinMusic("SlotsAudio_freespin_bg");
}

void SlotsSoccerGameView::addScatterElementFlow() {
    workflow.addFlow(create<SlotsFlowScatterElement>(TROPHIES_CELEBRATE));
}

}  // namespace slots
