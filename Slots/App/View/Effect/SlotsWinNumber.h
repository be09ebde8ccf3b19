#pragma once

#include "Common/Prelude.h"
#include "Slots/App/View/Effect/SlotsWinCounter.h"

namespace slots {

// The large golden number of the win screens, which counts a win up. Empty until the first tick.
class SlotsWinNumber : public BitmapLabel {
  public:
    explicit SlotsWinNumber(SlotsWinCounter counter);
    void onExit() override;

    // The whole win will be no wider than that, and no larger than `scale`.
    void fit(float maxWidth, float scale = 1);
    // Moves the count on. Called by the page that shows the number.
    SlotsWinCounter::Event tick(double dt);
    void skip() { counter_.skip(); }
    Chips shown() const { return counter_.shown(); }

  private:
    void celebrate();

    SlotsWinCounter counter_;
};

}  // namespace slots
