#pragma once

#include "Common/Prelude.h"

namespace slots {

class SlotsBaseGameView;

// Tips beside the player's crop: an animal that gives advice, and a hand that points at the ripe crop.
class SlotsFarmTips {
  public:
    explicit SlotsFarmTips(SlotsBaseGameView& gameView);

    // Shows a tip every few minutes while the crop grows. `stage` returns its growth stage.
    void start(std::function<int()> stage);
    void showHarvestTip();
    void hideHarvestTip();
    void setVisible(bool isVisible);

  private:
    void showTips(int stage);
    int tipNumber(int stage) const;

    SlotsBaseGameView& delegate_;
    Ref<Sprite> bubble_, tip_, animal_, hand_, hint_;
    Point bubblePosition_, animalPosition_, handPosition_, hintStart_, hintEnd_;
    int tipId_ = 1;
};

}  // namespace slots
