#pragma once

#include <optional>
#include <string>

#include "engine/graphics/Pixels.h"

namespace engine {

struct PixelSize {
    int width = 0;
    int height = 0;

    friend bool operator==(PixelSize, PixelSize) = default;
};

// A picture's content is PNG or WebP, whatever its name ends in: the game asks for "x.png", and large
// pictures weigh a fifth as WebP. This reads only the head.
std::optional<PixelSize> readPictureSize(const std::string& file);

// The whole picture with the border that Texture describes. Empty when it cannot be read.
Pixels readPicture(const std::string& file, PixelSize expected);

// Copies of the last row and column and the white strip, around pixels that are there already.
void drawBorder(Pixels& pixels, PixelSize picture);

}  // namespace engine
