#include "Slots/App/View/RoseQueen/SlotsCourtFreeSpinSelectView.h"
#include "Slots/App/View/RoseQueen/SlotsCourtGameView.h"

namespace slots {
namespace {

class SlotsZeusFreeSpinSelectView : public SlotsCourtFreeSpinSelectView {
    float getSelectInfoScale() const override { return 0.8F; }
    const char* getSelectInfoGrayName() const override { return "Slots_select_coin_grey.png"; }
};

// The storm breaks while the player picks his free spins.
class SlotsZeusGameView : public SlotsCourtGameView {
  protected:
    Ref<PushedWidget> createFreeSpinSelectView() override {
        showFreespinBg();
        return create<SlotsZeusFreeSpinSelectView>();
    }
};

const bool registered = GameViews::all().add<SlotsZeusGameView>("SlotsZeusGameView");

}  // namespace
}  // namespace slots
