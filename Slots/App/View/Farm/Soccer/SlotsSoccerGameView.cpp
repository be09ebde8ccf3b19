#include "Slots/App/View/Farm/Soccer/SlotsSoccerGameView.h"

#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsResourceManager.h"

namespace slots {
namespace {
const bool registered = GameViews::all().add<SlotsSoccerGameView>("SlotsSoccerGameView");
}

void SlotsSoccerGameView::setFreeSpinMusic() {
    resources().setFreeSpinMusic("SlotsAudio_freespin_bg");
}

}  // namespace slots
