#include "Slots/App/View/Base/SlotsFarmFreeSpinEndWidget.h"
#include "Slots/App/View/Base/SlotsFreeSpinPageParts.h"
#include "Slots/App/View/Base/SlotsRoomWidgets.h"

namespace slots {
namespace {

// End page of the free spins, whose win fades in while it counts up, and whose button pulses only slightly.
class SlotsPenguinFreeSpinEndWidget : public SlotsFarmFreeSpinEndWidget {
  public:
    using SlotsFarmFreeSpinEndWidget::SlotsFarmFreeSpinEndWidget;

  protected:
    void loadPage() override {
        SlotsFarmFreeSpinEndWidget::loadPage();
        SlotsFreeSpinPageParts::fadeIn(*winLabel);
        btnBack->stopActions();
        SlotsFreeSpinPageParts::startPulse(*btnBack, 0.9, 1.05F, 0.95F);
    }
};

const bool registered = EndPages::all().add<SlotsPenguinFreeSpinEndWidget>("SlotsPenguinFreeSpinEndWidget");

}  // namespace
}  // namespace slots
