#pragma once

#include "Common/Prelude.h"

namespace slots {

// The present in the top bar while a festival runs: grey when the machines have hidden nothing, wobbling
// when there is something to open.
class SlotsFestivalGiftBox : public Sprite {
  public:
    explicit SlotsFestivalGiftBox(std::function<void()> openGifts);
    void init() override;

    // A present has flown here.
    void addGift();

  private:
    void refreshGiftBtn();
    void runGiftBtnAction();
    // At rest and ready for the next movement.
    void showActive();
    void showEmpty();

    std::function<void()> openGifts_;
    Ref<Sprite> light_;
};

}  // namespace slots
