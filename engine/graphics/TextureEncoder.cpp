/*
 * Turns a picture into the bytes of a texture file: a header, then zstd-compressed S3TC blocks for
 * each mip level. encodeTexture first pads the picture, then takes the alpha flag and the opaque
 * areas from the padded pixels, because the loop that follows overwrites them with ever smaller
 * copies. Block count and order must match what TextureHeader computes, since the buffer is sized
 * by header.bytes() and a reader derives the same number from the header alone.
 */
#include "engine/graphics/TextureEncoder.h"

#include <zstd.h>

#include <algorithm>
#include <array>
#include <cstdlib>
#include <cstring>
#include <vector>

#define STB_DXT_IMPLEMENTATION
#include <stb/stb_dxt.h>

#include "engine/graphics/TextureFile.h"

namespace engine {
namespace {

// Needs a picture of at least 1 x 1 pixel, as the last row and column are repeated. A picture of
// 100 x 50 becomes 104 x 64: rows 50 to 59 repeat row 49, and rows 60 to 63 are white.
Pixels addPadding(const Pixels& picture) {
    const PixelSize whole = paddedSize({picture.width(), picture.height()});
    Pixels padded(whole.width, whole.height);
    for (int y = 0; y < whole.height; ++y) {
        const std::uint32_t* from = picture.row(std::min(y, picture.height() - 1));
        // copy_n returns the position behind the last copied pixel, which is where the right
        // border begins.
        std::uint32_t* edge = std::copy_n(from, picture.width(), padded.row(y));
        std::fill(edge, padded.row(y) + whole.width, from[picture.width() - 1]);
    }
    std::fill(padded.row(whole.height - WHITE_ROWS), padded.row(whole.height), 0xFFFFFFFFU);
    return padded;
}

// Averages squares of 2 x 2 pixels. Sides are rounded down but stay at least 1; for a side of 1,
// the second sample falls back to the first.
Pixels downscaleByHalf(const Pixels& picture) {
    Pixels half(std::max(picture.width() / 2, 1), std::max(picture.height() / 2, 1));
    for (int y = 0; y < half.height(); ++y) {
        const std::uint32_t* upper = picture.row(2 * y);
        const std::uint32_t* lower = picture.row(std::min(2 * y + 1, picture.height() - 1));
        for (int x = 0; x < half.width(); ++x) {
            const int right = std::min(2 * x + 1, picture.width() - 1);
            std::uint32_t mean = 0;
            for (const int shift : {0, 8, 16, 24}) {
                // Starting at 2 makes the division by 4 round to nearest: 1 + 1 + 0 + 0 gives 4 /
                // 4 = 1 instead of 0. The largest sum, 1022, still yields 255, so no channel
                // spills into the next.
                std::uint32_t sum = 2;
                for (const std::uint32_t argb : {upper[2 * x], upper[right], lower[2 * x], lower[right]})
                    sum += argb >> shift & 0xFF;
                mean |= sum / 4 << shift;
            }
            half.row(y)[x] = mean;
        }
    }
    return half;
}

// Whether a pixel is visibly transparent, which takes more than a hundredth of transparency.
bool isTransparent(std::uint32_t argb) {
    // Alpha is the top byte, so 253 to 255 count as opaque and 252 does not.
    return argb < 0xFD000000U;
}

// Returns the large opaque areas of an atlas page. Backgrounds have straight edges and a gap around them.
std::vector<Box> findOpaqueAreas(const Pixels& picture) {
    constexpr int MIN_WIDTH = 64, MIN_HEIGHT = 32;  // smaller areas rarely cover the screen
    constexpr int MAX_SOFT_EDGE = 4;                // pixels by which a row may be narrower than the top row
    const auto width = static_cast<float>(picture.width());
    const auto height = static_cast<float>(picture.height());
    std::vector<Box> areas;
    for (int y = 0; y < picture.height(); ++y) {
        const std::uint32_t* row = picture.row(y);
        const std::uint32_t* end = row + picture.width();
        // Visits each run of opaque pixels in the row as a possible top edge. If none is left,
        // left and right both equal the picture width, and the loop ends.
        for (const std::uint32_t* next = row; next != end;) {
            auto left = std::find_if_not(next, end, isTransparent) - row;
            auto right = std::find_if(row + left, end, isTransparent) - row;
            next = row + right;
            // A run of 100 pixels may shrink to 96 further down, one of 66 only to 64. A run of 50
            // is below the minimum and is dropped at once.
            const auto minWidth = std::max<std::ptrdiff_t>(right - left - MAX_SOFT_EDGE, MIN_WIDTH);
            // An opaque pixel above the middle means that the run is not a top edge, so the rows
            // of one area do not each start a new one.
            const bool continuesAbove = y > 0 && !isTransparent(picture.row(y - 1)[(left + right) / 2]);
            if (right - left < minWidth || continuesAbove) continue;
            int bottom = y + 1;
            // Each row is searched only between the current left and right, so the box can only
            // shrink and stays opaque in the rows above. The limit comes from the top row, so
            // small losses cannot add up to more than MAX_SOFT_EDGE.
            for (; bottom < picture.height(); ++bottom) {
                const std::uint32_t* below = picture.row(bottom);
                const auto from = std::find_if_not(below + left, below + right, isTransparent) - below;
                const auto to = std::find_if(below + from, below + right, isTransparent) - below;
                if (to - from < minWidth) break;
                left = from;
                right = to;
            }
            if (bottom - y < MIN_HEIGHT) continue;
            areas.push_back({static_cast<float>(left) / width, static_cast<float>(y) / height,
                             static_cast<float>(right) / width, static_cast<float>(bottom) / height});
        }
    }
    return areas;
}

// Returns a block of 4 x 4 pixels. Beyond the edge of the picture, the last pixels are repeated.
std::array<std::uint8_t, 64> blockAt(const Pixels& picture, int left, int top) {
    std::array<std::uint8_t, 64> rgba;
    auto* next = rgba.data();
    // Clamping matters for small levels: a width of 104 is 26 at the third level, where the last
    // block starts at column 24 and repeats column 25 twice.
    for (int y = top; y < top + BLOCK_SIDE; ++y) {
        const std::uint32_t* row = picture.row(std::min(y, picture.height() - 1));
        for (int x = left; x < left + BLOCK_SIDE; ++x) {
            const std::uint32_t argb = row[std::min(x, picture.width() - 1)];
            // Reorders ARGB into the bytes R, G, B, A that stb_dxt expects: 0x80FF4020 becomes FF
            // 40 20 80.
            for (const int shift : {16, 8, 0, 24}) *next++ = static_cast<std::uint8_t>(argb >> shift);
        }
    }
    return rgba;
}

// Writes the blocks row by row and returns the position behind the last one, where the next level
// begins. The caller provides the room.
std::uint8_t* compress(const Pixels& picture, bool hasAlpha, std::uint8_t* block) {
    for (int y = 0; y < picture.height(); y += BLOCK_SIDE) {
        for (int x = 0; x < picture.width(); x += BLOCK_SIDE) {
            stb_compress_dxt_block(block, blockAt(picture, x, y).data(), hasAlpha ? 1 : 0, STB_DXT_HIGHQUAL);
            block += blockBytes(hasAlpha);
        }
    }
    return block;
}

}  // namespace

std::string encodeTexture(const Pixels& picture) {
    Pixels pixels = addPadding(picture);
    const std::uint32_t* first = pixels.row(0);
    // Stricter than isTransparent: a single pixel with alpha 254 selects the larger blocks with
    // alpha, yet may still lie in an opaque area.
    const bool hasAlpha =
        std::any_of(first, first + pixels.count(), [](std::uint32_t argb) { return argb < 0xFF000000U; });
    // The header stores the size without border, but the areas are fractions of the padded
    // texture.
    const TextureHeader header{{picture.width(), picture.height()}, hasAlpha, findOpaqueAreas(pixels)};
    std::vector<std::uint8_t> blocks(header.bytes());
    std::uint8_t* level = blocks.data();
    for (int i = 0; i < TextureHeader::MIP_LEVELS; ++i) {
        level = compress(pixels, hasAlpha, level);
        pixels = downscaleByHalf(pixels);
    }
    constexpr int ZSTD_LEVEL = 8;  // higher levels take much longer and save little
    std::string file = serializeTextureHeader(header);
    const std::size_t begin = file.size();
    // Makes room for the largest possible result, then cuts the string to the size that was really
    // written.
    file.resize(begin + ZSTD_compressBound(blocks.size()));
    file.resize(begin + ZSTD_compress(file.data() + begin, file.size() - begin, blocks.data(), blocks.size(),
                                      ZSTD_LEVEL));
    return file;
}

}  // namespace engine
