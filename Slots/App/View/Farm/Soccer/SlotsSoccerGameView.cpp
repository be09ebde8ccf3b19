#include "Slots/App/View/Farm/SlotsEasyBonusGameView.h"

namespace slots {
namespace {

// Machine screen of the cup final, which shows no pop-up for won free spins.
class SlotsSoccerGameView : public SlotsEasyBonusGameView {
  protected:
    void addScatterEffectFlow() override {}
};

const bool registered = GameViews::all().add<SlotsSoccerGameView>("SlotsSoccerGameView");

}  // namespace
}  // namespace slots
