#pragma once

#include "Common/Prelude.h"
#include "Slots/App/View/Effect/SlotsWinCounter.h"

namespace slots {

// The large golden number of the win screens, which counts a win up. Empty until the first tick.
class SlotsWinNumber : public BitmapLabel {
  public:
    explicit SlotsWinNumber(SlotsWinCounter counter);

    // The whole win will be no wider than that, and no larger than `scale`.
    void fit(float maxWidth, float scale = 1);
    // Moves the count on. Called by the page that shows the number.
    SlotsWinCounter::Event tick(double dt);
    void skip() { counter_.skip(); }
    // Ends the sound that has told the end of the count.
    void hush();

  private:
    SlotsWinCounter counter_;
};

}  // namespace slots
