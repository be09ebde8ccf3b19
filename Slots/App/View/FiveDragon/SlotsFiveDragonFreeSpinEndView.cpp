#include "Slots/App/View/Base/SlotsFarmFreeSpinEndWidget.h"
#include "Slots/App/View/Base/SlotsRoomWidgets.h"

namespace slots {
namespace {

// End page of the free spins, registered under the name that the machine files use.
class SlotsFiveDragonFreeSpinEndViewLocalized : public SlotsFarmFreeSpinEndWidgetLocalized {
  public:
    using SlotsFarmFreeSpinEndWidgetLocalized::SlotsFarmFreeSpinEndWidgetLocalized;
};

const bool registered =
    EndPages::all().add<SlotsFiveDragonFreeSpinEndViewLocalized>("SlotsFiveDragonFreeSpinEndViewLocalized");

}  // namespace
}  // namespace slots
