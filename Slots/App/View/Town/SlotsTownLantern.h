#pragma once

#include <string>

#include "Common/Prelude.h"

namespace slots {

// A lantern that hangs beside the reels. With a number in it, it is lit.
class SlotsTownLantern : public Sprite {
  public:
    // picture: that of the dark lantern without its ending; the lit one has "_1" behind the name.
    explicit SlotsTownLantern(std::string picture) : picture_(std::move(picture)) {}
    void init() override;

    // Swings it; nothing to show puts it out.
    void show(int number);

  private:
    std::string picture_;
    Ref<BitmapLabel> number_;
};

}  // namespace slots
