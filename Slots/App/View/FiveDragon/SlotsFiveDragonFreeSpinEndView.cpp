#include "Slots/App/View/Base/SlotsFarmFreeSpinEndWidget.h"
#include "Slots/App/View/Base/SlotsRoomWidgets.h"

namespace slots {
namespace {

// The dragons' last page does what all do that fade away.
class SlotsFiveDragonFreeSpinEndViewLocalized : public SlotsFarmFreeSpinEndWidgetLocalized {
  public:
    using SlotsFarmFreeSpinEndWidgetLocalized::SlotsFarmFreeSpinEndWidgetLocalized;
};

const bool registered =
    EndPages::all().add<SlotsFiveDragonFreeSpinEndViewLocalized>("SlotsFiveDragonFreeSpinEndViewLocalized");

}  // namespace
}  // namespace slots
