#include "Slots/App/View/Farm/SlotsEasyBonusGameView.h"
#include "Slots/App/View/Farm/SlotsEasyBonusSpinItemsWidget.h"

namespace slots {
namespace {

class SlotsSoccerSpinItemsWidget : public SlotsEasyBonusSpinItemsWidget {
  public:
    using SlotsEasyBonusSpinItemsWidget::SlotsEasyBonusSpinItemsWidget;

    void showScatterAnimation() override {
        constexpr double GOAL_COMES = 0.7;
        SlotsEasyBonusSpinItemsWidget::showScatterAnimation();
        showFeast(GOAL_COMES);
    }
};

// The cup final. Won free spins need no pop-up here: a goal is scored on the reels.
class SlotsSoccerGameView : public SlotsEasyBonusGameView {
  protected:
    void addScatterEffectFlow() override {}
    Ref<SlotsSpinItemsWidget> createSpinItemsView() override {
        return create<SlotsSoccerSpinItemsWidget>(*this);
    }
};

const bool registered = GameViews::all().add<SlotsSoccerGameView>("SlotsSoccerGameView");

}  // namespace
}  // namespace slots
