#pragma once

#include "Slots/App/View/Panda/SlotsPandaSpinItemsWidget.h"

namespace slots {

// Reels to which the letters fly when their columns have stopped, each room in its way. The spin ends after
// the last flight.
class SlotsFlyingLettersWidget : public SlotsPandaSpinItemsWidget {
  public:
    using SlotsPandaSpinItemsWidget::SlotsPandaSpinItemsWidget;
    void tick(double dt) override;
    void onColumnSpinCompleted() override;
    bool checkAllCompleted() override { return spinDelayTime_ <= 0; }

  protected:
    // What leads the letter to its target, and how long the spin has to wait for it.
    struct Flight {
        Ref<Action> path;
        double seconds;
    };
    virtual Flight startFlight(Node& letter, int column, Point target) = 0;

    void ShowChaseFuzzyHide() override {}
    bool canScrollPast(int id, Cell cell) const override;

  private:
    // The column's letter, if it has one.
    void showFeatureElementFly(int column);
    void showElementFly(Cell cell);

    double spinDelayTime_ = 0;
};

}  // namespace slots
