#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "Slots/App/View/Base/SlotsRoomWidgets.h"
#include "Slots/App/View/TallSymbols/SlotsShadedFreeSpinPages.h"

namespace slots {
namespace {

class SlotsPrinceFreeSpinStartWidget : public SlotsShadedFreeSpinStartWidget {
  public:
    using SlotsShadedFreeSpinStartWidget::SlotsShadedFreeSpinStartWidget;

    void init() override {
        SlotsShadedFreeSpinStartWidget::init();
        music = "SlotsAudio_freespin_start";
    }
};

// Both names of a page stand for the same class, as its texts depend on the machine's settings.
const bool registered =
    StartPages::all().add<SlotsPrinceFreeSpinStartWidget>("SlotsPrinceFreeSpinStartWidget") &&
    StartPages::all().add<SlotsPrinceFreeSpinStartWidget>("SlotsPrinceFreeSpinStartWidgetLocalized") &&
    EndPages::all().add<SlotsShadedFreeSpinEndWidget>("SlotsPrinceFreeSpinEndWidget") &&
    EndPages::all().add<SlotsShadedFreeSpinEndWidget>("SlotsPrinceFreeSpinEndWidgetLocalized");

}  // namespace
}  // namespace slots
