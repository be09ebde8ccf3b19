#pragma once

#include "Common/Prelude.h"

namespace slots {

class SlotsBaseGameView;

// Where the field with the crop ends, at the lower right: the scenery shows it beside the reels, and on wide
// screens the bar below it is higher.
Point farmField();

// An animal that drops by with a word of advice, and a hand that points at the ripe crop.
class SlotsFarmTips {
  public:
    explicit SlotsFarmTips(SlotsBaseGameView& gameView);

    // Every few minutes from now on, as soon as it is quiet; `stage` tells how far the crop is.
    void start(std::function<int()> stage, std::function<bool()> isQuiet);
    void showHarvestTip();
    void hideHarvestTip();
    void setVisible(bool isVisible);

  private:
    void lookAfter(double seconds);
    void showTips(int stage);
    int tipOf(int stage) const;

    SlotsBaseGameView& delegate_;
    Ref<Sprite> bubble_, tip_, animal_, hand_, hint_;
    Point bubblePlace_, animalPlace_, handPlace_, hintFrom_, hintTo_;
    std::function<int()> stage_;
    std::function<bool()> isQuiet_;
    int tipId_ = 1;
};

}  // namespace slots
