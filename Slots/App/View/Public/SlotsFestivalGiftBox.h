#pragma once

#include "Common/Prelude.h"

namespace slots {

// The festival gift box in the top bar: wobbling when there are gifts to open, otherwise grey.
class SlotsFestivalGiftBox : public Sprite {
  public:
    explicit SlotsFestivalGiftBox(std::function<void()> openGifts);
    void init() override;

    // Called when a gift has flown to the box.
    void addGift();

  private:
    void refreshGiftBtn();
    void runGiftBtnAction();
    // Shows the coloured box upright and at its normal size, ready for the next animation.
    void showActive();
    void showEmpty();

    std::function<void()> openGifts_;
    Ref<Sprite> light_;
};

}  // namespace slots
