#pragma once

#include "Common/Prelude.h"
#include "Slots/App/View/Effect/SlotsWinCounter.h"

namespace slots {

class SlotsItemRain;

// The large golden number of win celebrations, which counts up a win among coins or gems. It is empty until
// the count starts.
class SlotsWinNumber : public BitmapLabel {
  public:
    // `rain` is the stream of coins or gems. The page starts it, and it stops when the count ends.
    SlotsWinNumber(SlotsWinCounter counter, Ref<SlotsItemRain> rain);
    void onExit() override;

    // Scales the number so that the whole win fits into maxWidth, but not above `scale`.
    void fit(float maxWidth, float scale = 1);
    // onOver: called when the whole win has been shown for a moment.
    void start(std::function<void()> onOver);
    // Shows the whole win at once, and holds it only for a short time. If the count hasn't started, start()
    // does so.
    void skip();

    // Whether the sound that ends the count plays on after the page has closed.
    bool keepsEndSound = false;

  private:
    void count();
    void onCounted();

    SlotsWinCounter counter_;
    Ref<SlotsItemRain> rain_;
    std::function<void()> onOver_;
    bool isCounted_ = false;
};

}  // namespace slots
