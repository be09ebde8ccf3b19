#pragma once

#include "Common/Prelude.h"
#include "Slots/App/View/Effect/SlotsWinCounter.h"

namespace slots {

class SlotsItemRain;

// The large golden number of the win screens, which counts a win up amid coins or gems. Empty until the first
// tick.
class SlotsWinNumber : public BitmapLabel {
  public:
    // The page starts the rain, which ends with the count.
    SlotsWinNumber(SlotsWinCounter counter, Ref<SlotsItemRain> rain);
    void onExit() override;

    // The whole win will be no wider than that, and no larger than `scale`.
    void fit(float maxWidth, float scale = 1);
    // Moves the count on. Called by the page that shows the number; true when it may close.
    bool tick(double dt);
    void skip() { counter_.skip(); }

    bool keepsEndSound = false;  // the sound that ends the count goes on without the page

  private:
    SlotsWinCounter counter_;
    Ref<SlotsItemRain> rain_;
};

}  // namespace slots
