#include "Slots/App/View/Farm/SlotsEasyBonusGameView.h"

namespace slots {
namespace {

// The cup final. Won free spins need no pop-up here.
class SlotsSoccerGameView : public SlotsEasyBonusGameView {
  protected:
    void addScatterEffectFlow() override {}
};

const bool registered = GameViews::all().add<SlotsSoccerGameView>("SlotsSoccerGameView");

}  // namespace
}  // namespace slots
