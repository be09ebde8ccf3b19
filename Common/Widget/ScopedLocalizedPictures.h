#pragma once

#include "engine/graphics/ScopedSpriteSheet.h"

namespace slots {

// While it lives, pictures with words come in the player's language where there are such. Make it after
// adding a sheet and before the sprites, which keep what they have found.
class ScopedLocalizedPictures {
  public:
    ScopedLocalizedPictures();

  private:
    engine::ScopedSpriteSheet sheet_;  // none in English
};

}  // namespace slots
