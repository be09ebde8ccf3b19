#pragma once

#include "engine/graphics/ScopedSpriteSheet.h"

namespace slots {

// While it exists, pictures that contain words are loaded in the player's language if available. Create it
// after loading a sprite sheet and before the sprites. Existing sprites keep their pictures.
class ScopedLocalizedPictures {
  public:
    ScopedLocalizedPictures();

  private:
    engine::ScopedSpriteSheet sheet_;  // not loaded in English
};

}  // namespace slots
