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

// The whole picture with its border. Empty when it cannot be read.
Pixels readPicture(const std::string& file, PixelSize expected);

// On the graphics card a border lies below and right of each picture: copies of the edge, so that shrinking
// draws no neighbour in, and a white strip that lets plain colours be drawn without changing the texture.
// Both sides are multiples of four, and so is where the last white rows begin: see PackedPicture.
constexpr int WHITE_ROWS = 4;
PixelSize withBorder(PixelSize picture);

}  // namespace engine
