#pragma once

#include <optional>
#include <string>

#include "engine/graphics/Device.h"

namespace engine {

struct PixelSize {
    int width = 0;
    int height = 0;
};

// Reads only the first bytes of a PNG.
std::optional<PixelSize> readPictureSize(const std::string& file);

// The whole picture with the border that Texture describes. Nothing when it cannot be read.
std::optional<Pixels> readPicture(const std::string& file, PixelSize expected);

// Copies of the last row and column and the white strip, around pixels that are there already.
void drawBorder(Pixels& pixels, PixelSize picture);

}  // namespace engine
