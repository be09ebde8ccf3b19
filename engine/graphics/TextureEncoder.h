#pragma once

#include <string>

#include "engine/graphics/Pixels.h"

namespace engine {

// Returns the content of a texture file. `artc` calls it when pictures are drawn; it takes far too long for a
// running game.
std::string encodeTexture(const Pixels& picture);

}  // namespace engine
