#pragma once

#include <string>

#include "engine/graphics/Pixels.h"

namespace engine {

// Returns the content of a texture file. The tool `artc` calls it when it draws the pictures; it is too slow
// for the running game.
std::string encodeTexture(const Pixels& picture);

}  // namespace engine
