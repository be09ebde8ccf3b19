#include "Slots/App/View/RoseQueen/SlotsCourtFreeSpinSelectView.h"
#include "Slots/App/View/RoseQueen/SlotsCourtGameView.h"
#include "Slots/App/View/RoseQueen/SlotsCourtSpinItemsWidget.h"

namespace slots {
namespace {

class SlotsZeusFreeSpinSelectView : public SlotsCourtFreeSpinSelectView {
    float getSelectInfoScale() const override { return 0.8F; }
    const char* getSelectInfoGrayName() const override { return "Slots_select_coin_grey.png"; }
};

// Winning lines are drawn over bright reels.
class SlotsZeusSpinItemsWidget : public SlotsCourtSpinItemsWidget {
  public:
    using SlotsCourtSpinItemsWidget::SlotsCourtSpinItemsWidget;
    void showWinShadow(int /*line*/) override {}
};

// The storm breaks while the player picks his free spins.
class SlotsZeusGameView : public SlotsCourtGameView {
  protected:
    Ref<SlotsSpinItemsWidget> createSpinItemsView() override {
        return create<SlotsZeusSpinItemsWidget>(*this);
    }
    Ref<PushedWidget> createFreeSpinSelectView() override {
        showFreespinBg();
        return create<SlotsZeusFreeSpinSelectView>();
    }
};

const bool registered = GameViews::all().add<SlotsZeusGameView>("SlotsZeusGameView");

}  // namespace
}  // namespace slots
