#include "Slots/App/Controller/SlotsMachineFiles.h"
#include "Slots/App/View/RoseQueen/SlotsCourtGameView.h"
#include "Slots/App/View/RoseQueen/SlotsCourtScatterEffectWidget.h"
#include "Slots/App/View/RoseQueen/SlotsJapanFreeSpinSelectView.h"
#include "Slots/App/View/RoseQueen/SlotsJapanSpinItemsWidget.h"

namespace slots {
namespace {

class SlotsZeusFreeSpinSelectView : public SlotsJapanFreeSpinSelectView {
    void loadUI() override {
        SlotsJapanFreeSpinSelectView::loadUI();
        for (int number = 1; number <= SELECT_BTN_COUNT; ++number) {
            const SelectButton& button = selectButton(number);
            button.number->setPosition(button.number->position() - Point{0, 20});
            button.info->setPosition(button.info->position() - Point{0, 5});
        }
    }
    float getSelectInfoScale() const override { return 0.8F; }
    const char* getSelectInfoGrayName() const override { return "Slots_select_coin_grey.png"; }
    std::string getSelectFontName() const override {
        return machineResource("font_number_slots_freespin_select.fnt");
    }
};

// Celebration in two parts: Zeus throws lightning, then laughs.
class SlotsZeusScatterEffectWidget : public SlotsCourtScatterEffectWidget {
    std::string skeletonName() const override { return "Spine/animation_scatter"; }
    void play() override { skeletonNode->set(0, "animation3", false); }
    void onAnimationEnd(int track) override {
        if (track == 0) {
            skeletonNode->set(1, "animation4", false);
        } else {
            SlotsCourtScatterEffectWidget::onAnimationEnd(track);
        }
    }
};

// Reels that are not dimmed when winning lines are shown.
class SlotsZeusSpinItemsWidget : public SlotsJapanSpinItemsWidget {
  public:
    using SlotsJapanSpinItemsWidget::SlotsJapanSpinItemsWidget;
    void showWinShadow(int /*line*/) override {}
};

// Machine screen whose background changes to a storm while the player picks free spins.
class SlotsZeusGameView : public SlotsCourtGameView {
  protected:
    Ref<SlotsSpinItemsWidget> createSpinItemsView() override {
        return create<SlotsZeusSpinItemsWidget>(*this);
    }
    Ref<PushedWidget> createScatterEffectWidget() override { return create<SlotsZeusScatterEffectWidget>(); }
    Ref<PushedWidget> createFreeSpinSelectView() override {
        return showFreespinBg(create<SlotsZeusFreeSpinSelectView>());
    }
};

const bool registered = GameViews::all().add<SlotsZeusGameView>("SlotsZeusGameView");

}  // namespace
}  // namespace slots
