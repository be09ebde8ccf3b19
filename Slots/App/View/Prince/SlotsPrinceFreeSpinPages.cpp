#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "Slots/App/View/Base/SlotsRoomWidgets.h"
#include "Slots/App/View/TallSymbols/SlotsShadedFreeSpinPages.h"

namespace slots {
namespace {

// The free spins begin behind the page while it still goes.
class SlotsPrinceFreeSpinStartWidget : public SlotsShadedFreeSpinStartWidget {
  public:
    using SlotsShadedFreeSpinStartWidget::SlotsShadedFreeSpinStartWidget;

    void init() override {
        SlotsShadedFreeSpinStartWidget::init();
        music = "SlotsAudio_freespin_start";
    }

  protected:
    void onFreeSpinStart() override {
        delegate.freeSpinStart();
        SlotsShadedFreeSpinStartWidget::onFreeSpinStart();
    }
};

// Which texts lie on a page is said by the room, so both names stand for one class.
const bool registered =
    StartPages::all().add<SlotsPrinceFreeSpinStartWidget>("SlotsPrinceFreeSpinStartWidget") &&
    StartPages::all().add<SlotsPrinceFreeSpinStartWidget>("SlotsPrinceFreeSpinStartWidgetLocalized") &&
    EndPages::all().add<SlotsShadedFreeSpinEndWidget>("SlotsPrinceFreeSpinEndWidget") &&
    EndPages::all().add<SlotsShadedFreeSpinEndWidget>("SlotsPrinceFreeSpinEndWidgetLocalized");

}  // namespace
}  // namespace slots
