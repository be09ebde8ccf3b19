#pragma once

#include <string>

#include "Common/Prelude.h"
#include "engine/skeleton/Skeleton.h"

namespace slots {

// A picture of the machine screen with what moves on it: for "x.png" the skeleton "Spine/x" beside it, where
// there is one. The skeleton counts from the picture's upper left corner, and each of its animations "0" to
// "7" goes on for ever, at its own pace.
class LivingPicture : public Sprite {
  public:
    explicit LivingPicture(const std::string& picture) : Sprite(picture) {}
    void init() override;
    // The old picture's life goes with it.
    void setPicture(const std::string& picture) override;

  private:
    void bringToLife();

    Ref<Skeleton> life_;
};

}  // namespace slots
