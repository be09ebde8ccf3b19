#include "Slots/App/View/Base/SlotsFarmFreeSpinEndWidget.h"
#include "Slots/App/View/Base/SlotsRoomWidgets.h"

namespace slots {
namespace {

// End page of the free spins, without music. Button and back key close it in the same way.
class SlotsRoseQueenFreeSpinEndView : public SlotsFarmFreeSpinEndWidget {
  public:
    SlotsRoseQueenFreeSpinEndView(SlotsBaseGameView& view, int freeSpinnedCount)
        : SlotsFarmFreeSpinEndWidget(view, freeSpinnedCount) {
        music = "";
    }

  protected:
    void loadPage() override {
        constexpr Chips MAX_LARGE_FONT_CHIPS = 999'999;
        SlotsFarmFreeSpinEndWidget::loadPage();
        winLabel->setScale(chips > MAX_LARGE_FONT_CHIPS ? 0.5F : 0.8F);
    }
    void onKeyReleased() override {
        if (imgBg) onFreeSpinEnd();
    }
};

// End page whose win disappears before the other elements.
class SlotsZeusFreeSpinEndView : public SlotsRoseQueenFreeSpinEndView {
  public:
    using SlotsRoseQueenFreeSpinEndView::SlotsRoseQueenFreeSpinEndView;

  protected:
    void onFreeSpinEnd() override {
        winLabel->parent()->setVisible(false);
        SlotsRoseQueenFreeSpinEndView::onFreeSpinEnd();
    }
};

const bool registered = EndPages::all().add<SlotsRoseQueenFreeSpinEndView>("SlotsRoseQueenFreeSpinEndView") &&
                        EndPages::all().add<SlotsZeusFreeSpinEndView>("SlotsZeusFreeSpinEndView");

}  // namespace
}  // namespace slots
