#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "Slots/App/View/Base/SlotsFarmFreeSpinEndWidget.h"
#include "Slots/App/View/Base/SlotsRoomWidgets.h"

namespace slots {
namespace {

// The machine looks as usual behind the page that still goes.
class SlotsFiveDragonFreeSpinEndViewLocalized : public SlotsFarmFreeSpinEndWidgetLocalized {
  public:
    using SlotsFarmFreeSpinEndWidgetLocalized::SlotsFarmFreeSpinEndWidgetLocalized;

  protected:
    void onFreeSpinEnd() override {
        delegate.changeFreeSpinBg(false);
        SlotsFarmFreeSpinEndWidgetLocalized::onFreeSpinEnd();
    }
};

const bool registered =
    EndPages::all().add<SlotsFiveDragonFreeSpinEndViewLocalized>("SlotsFiveDragonFreeSpinEndViewLocalized");

}  // namespace
}  // namespace slots
