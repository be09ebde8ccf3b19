#pragma once

#include "Common/Prelude.h"
#include "Slots/App/View/Effect/SlotsWinCounter.h"

namespace slots {

class SlotsItemRain;

// The large golden number of win celebrations, which counts up a win among coins or gems. It is empty until
// the first tick.
class SlotsWinNumber : public BitmapLabel {
  public:
    // `rain` is the stream of coins or gems. The page starts it, and it stops when the count ends.
    SlotsWinNumber(SlotsWinCounter counter, Ref<SlotsItemRain> rain);
    void onExit() override;

    // Scales the number so that the whole win fits into maxWidth, but not above `scale`.
    void fit(float maxWidth, float scale = 1);
    // Advances the count. Called by the page that shows the number. Returns whether the page may close.
    bool tick(double dt);
    void skip() { counter_.skip(); }

    // Whether the sound that ends the count plays on after the page has closed.
    bool keepsEndSound = false;

  private:
    SlotsWinCounter counter_;
    Ref<SlotsItemRain> rain_;
};

}  // namespace slots
