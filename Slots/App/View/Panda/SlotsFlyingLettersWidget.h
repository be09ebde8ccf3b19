#pragma once

#include "Slots/App/View/Panda/SlotsPandaSpinItemsWidget.h"

namespace slots {

// Base class of the reels to which the letters fly when their columns have stopped. The spin ends after the
// last flight.
class SlotsFlyingLettersWidget : public SlotsPandaSpinItemsWidget {
  public:
    using SlotsPandaSpinItemsWidget::SlotsPandaSpinItemsWidget;
    void onColumnSpinCompleted() override;
    bool checkAllCompleted() override;

  protected:
    // Movement of a letter to its cell, and the time until it arrives.
    struct Flight {
        Ref<Action> path;
        double seconds;
    };
    virtual Flight startFlight(Node& letter, int column, Point target) = 0;

    void ShowChaseFuzzyHide() override {}
    bool canScrollPast(int id, Cell cell) const override;

  private:
    // Starts the flight of the column's letter, if it has one.
    void showFeatureElementFly(int column);
    void showElementFly(Cell cell);

    double lastLandingTime_ = 0;  // when the last letter has landed, in director time
};

}  // namespace slots
