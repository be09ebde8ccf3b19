#pragma once

#include <string>

#include "Common/Prelude.h"

namespace slots {

// Lantern beside the reels that shows a number. It is lit while it has one.
class SlotsTownLantern : public Sprite {
  public:
    // `picture` is the name of the unlit picture without extension; the lit one has the suffix "_1".
    explicit SlotsTownLantern(std::string picture) : picture_(std::move(picture)) {}
    void init() override;

    // Swings the lantern and shows the number. 0 turns the light off.
    void show(int number);

  private:
    std::string picture_;
    Ref<BitmapLabel> number_;
};

}  // namespace slots
