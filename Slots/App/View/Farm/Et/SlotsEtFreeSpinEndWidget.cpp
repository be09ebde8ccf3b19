#include "Slots/App/View/Farm/Et/SlotsEtFreeSpinEndWidget.h"

#include "Slots/App/View/Base/SlotsFreeSpinPageParts.h"
#include "Slots/App/View/Base/SlotsRoomWidgets.h"

namespace slots {
namespace {
const bool registered = EndPages::all().add<SlotsEtFreeSpinEndWidget>("SlotsEtFreeSpinEndWidget");
}

void SlotsEtFreeSpinEndWidget::loadPage() {
    SlotsFarmFreeSpinEndWidget::loadPage();
    SlotsFreeSpinPageParts::startDimming(*btnBack);
}

}  // namespace slots
