#include "Slots/App/View/Base/SlotsFarmFreeSpinEndWidget.h"
#include "Slots/App/View/Base/SlotsRoomWidgets.h"

namespace slots {
namespace {

// Nothing is heard until it closes, and every way out of it is the same.
class SlotsRoseQueenFreeSpinEndView : public SlotsFarmFreeSpinEndWidgetLocalized {
  public:
    SlotsRoseQueenFreeSpinEndView(SlotsBaseGameView& view, int freeSpinnedCount)
        : SlotsFarmFreeSpinEndWidgetLocalized(view, freeSpinnedCount) {
        music = "";
    }

  protected:
    void loadPage() override {
        constexpr Chips LONG_SUM = 999'999;
        SlotsFarmFreeSpinEndWidgetLocalized::loadPage();
        winLabel->setScale(chips > LONG_SUM ? 0.5F : 0.8F);
    }
    void onKeyReleased() override {
        if (imgBg) onFreeSpinEnd();
    }
};

// The sum goes first.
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
