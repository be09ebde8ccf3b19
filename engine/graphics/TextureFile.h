#pragma once

#include <cstddef>
#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "engine/graphics/Box.h"

namespace engine {

struct PixelSize {
    int width = 0;
    int height = 0;

    friend bool operator==(PixelSize, PixelSize) = default;
};

// Header of a texture file. Texture files contain S3TC blocks of 4 x 4 pixels with mipmaps, as graphics cards
// use them, compressed with zstd. `artc` writes them. Their names end in ".png", like the names by which the
// game refers to pictures.
struct TextureHeader {
    static constexpr int MIP_LEVELS = 3;

    PixelSize size;  // of the picture, without the border
    bool hasAlpha = true;
    std::vector<Box> opaqueAreas;  // large areas without transparency, in texture coordinates

    PixelSize levelSize(int level) const;  // with the border
    std::size_t levelBytes(int level) const;
    std::size_t bytes() const;  // of all mip levels
};

constexpr int BLOCK_SIDE = 4;  // pixels
constexpr std::size_t blockBytes(bool hasAlpha) {
    return hasAlpha ? 16 : 8;
}

// The blocks of all mip levels, the largest first.
using TextureBlocks = std::vector<std::uint8_t>;

// Number of white rows in the border of each texture, for drawing plain colours without changing the texture.
constexpr int WHITE_ROWS = 4;
// Returns the size of a picture with its border on the graphics card. The border lies below and right of the
// picture: copies of the edge pixels, so that mipmaps mix in no neighbour, and white rows. Both sides and the
// first white row are multiples of 4, the size of an S3TC block.
PixelSize paddedSize(PixelSize picture);

// Returns nothing if the file cannot be read or is no texture.
std::optional<TextureHeader> readTextureHeader(const std::string& file);
// Returns nothing if the file cannot be read or does not match the header.
std::optional<TextureBlocks> readTextureBlocks(const std::string& file, const TextureHeader& header);
// Returns the first bytes of a texture file. The compressed blocks follow them.
std::string serializeTextureHeader(const TextureHeader& header);

}  // namespace engine
