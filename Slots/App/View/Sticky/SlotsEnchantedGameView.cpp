#include "Slots/App/Controller/SlotsMachineFiles.h"
#include "Slots/App/View/Sticky/SlotsStickyGameView.h"

namespace slots {
namespace {

// The cards of the double-up game lie where the reels were.
class SlotsEnchantedGameView : public SlotsStickyGameView {
  protected:
    std::string getGambleGameBgPath() const override { return machineResource("Slots_background1.png"); }
};

const bool registered = GameViews::all().add<SlotsEnchantedGameView>("SlotsEnchantedGameView") &&
                        GameViews::all().add<SlotsEnchantedGameView>("SlotsRomaGameView");

}  // namespace
}  // namespace slots
