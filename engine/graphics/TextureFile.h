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

// Pictures are stored in the form that graphics cards take: S3TC blocks of 4 x 4 pixels with mipmaps,
// compressed with zstd. The files keep the names by which the game asks for them, "x.png". `artc` writes
// them.
struct TextureHeader {
    static constexpr int MIP_LEVELS = 3;

    PixelSize size;  // of the picture, without its border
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

// On the graphics card a border lies below and right of each picture: copies of the edge, so that mipmaps mix
// in no neighbour, and white rows that let plain colours be drawn without changing the texture. Both sides
// are multiples of 4, and so is the row where the white begins: S3TC compresses blocks of 4 x 4 pixels.
constexpr int WHITE_ROWS = 4;
PixelSize paddedSize(PixelSize picture);

// Returns nothing if the file cannot be read or is no texture.
std::optional<TextureHeader> readTextureHeader(const std::string& file);
// Returns nothing if the file cannot be read or its size does not match the header.
std::optional<TextureBlocks> readTextureBlocks(const std::string& file, const TextureHeader& header);
// The first bytes of a texture file; zstd data with the blocks follows.
std::string serializeTextureHeader(const TextureHeader& header);

}  // namespace engine
