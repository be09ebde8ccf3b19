#include "engine/graphics/PackedPicture.h"

#include <zstd.h>

#include <algorithm>
#include <array>
#include <cstdlib>
#include <cstring>

#define STB_DXT_IMPLEMENTATION
#include <stb/stb_dxt.h>

namespace engine {
namespace {

constexpr int SIDE = 4;  // of a block, in pixels
constexpr std::size_t BLOCK_BYTES = 16;

std::size_t blockBytes(int width, int height) {
    const auto blocks = [](int pixels) { return static_cast<std::size_t>(pixels + SIDE - 1) / SIDE; };
    return blocks(width) * blocks(height) * BLOCK_BYTES;
}

// Beyond the picture's edge its last pixels go on.
std::array<std::uint8_t, 64> blockAt(const Pixels& picture, int left, int top) {
    std::array<std::uint8_t, 64> rgba;
    auto* next = rgba.data();
    for (int y = top; y < top + SIDE; ++y) {
        const std::uint32_t* row = picture.row(std::min(y, picture.height() - 1));
        for (int x = left; x < left + SIDE; ++x) {
            const std::uint32_t argb = row[std::min(x, picture.width() - 1)];
            for (const int shift : {16, 8, 0, 24}) *next++ = static_cast<std::uint8_t>(argb >> shift);
        }
    }
    return rgba;
}

void addLevel(PackedPicture& result, const Pixels& picture) {
    const int width = picture.width();
    const int height = picture.height();
    const std::size_t size = blockBytes(width, height);
    result.levels.push_back({width, height, size});
    result.bytes.resize(result.bytes.size() + size);
    auto* block = &*result.bytes.end() - size;
    for (int y = 0; y < height; y += SIDE) {
        for (int x = 0; x < width; x += SIDE, block += BLOCK_BYTES)
            stb_compress_dxt_block(block, blockAt(picture, x, y).data(), 1, STB_DXT_HIGHQUAL);
    }
}

// Each pixel the mean of four.
Pixels halved(const Pixels& picture) {
    Pixels half(std::max(picture.width() / 2, 1), std::max(picture.height() / 2, 1));
    for (int y = 0; y < half.height(); ++y) {
        const std::uint32_t* upper = picture.row(2 * y);
        const std::uint32_t* lower = picture.row(std::min(2 * y + 1, picture.height() - 1));
        for (int x = 0; x < half.width(); ++x) {
            const int right = std::min(2 * x + 1, picture.width() - 1);
            std::uint32_t mean = 0;
            for (const int shift : {0, 8, 16, 24}) {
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

}  // namespace

PackedPicture PackedPicture::plain(const Pixels& picture) {
    const auto* first = reinterpret_cast<const std::uint8_t*>(picture.row(0));
    const std::size_t size = picture.count() * 4;
    return {false, {{picture.width(), picture.height(), size}}, {first, first + size}};
}

PackedPicture PackedPicture::packed(const Pixels& picture, bool withSmallCopies) {
    PackedPicture result{true, {}, {}};
    addLevel(result, picture);
    if (!withSmallCopies) return result;
    const Pixels half = halved(picture);
    addLevel(result, half);
    addLevel(result, halved(half));
    return result;
}

std::size_t PackedPicture::packedBytes(int width, int height, bool withSmallCopies) {
    const std::size_t whole = blockBytes(width, height);
    return withSmallCopies ? whole + whole / 4 + whole / 16 : whole;
}

ZippedPicture::ZippedPicture(const PackedPicture& picture)
    : shape_{picture.isPacked, picture.levels, {}}, size_(picture.bytes.size()) {
    constexpr int FAST = 1;
    std::string room(ZSTD_compressBound(size_), '\0');
    room.resize(ZSTD_compress(room.data(), room.size(), picture.bytes.data(), size_, FAST));
    zipped_.assign(room);  // in no more memory than it needs
}

PackedPicture ZippedPicture::unzipped() const {
    PackedPicture picture = shape_;
    picture.bytes.resize(size_);
    ZSTD_decompress(picture.bytes.data(), size_, zipped_.data(), zipped_.size());
    return picture;
}

}  // namespace engine
