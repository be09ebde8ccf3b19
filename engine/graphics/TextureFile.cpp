/*
 * Defines the layout of texture files and reads them in two steps. readTextureHeader gets the size
 * and the opaque areas without touching the pixel data; readTextureBlocks later opens the file
 * again and unpacks the blocks into a buffer whose size follows from the header. The size
 * functions are the shared arithmetic for writing and reading, so a change to them makes existing
 * files unreadable.
 */
#include "engine/graphics/TextureFile.h"

#include <zstd.h>

#include <algorithm>
#include <fstream>

namespace engine {
namespace {

constexpr std::uint32_t SIGNATURE = 0x31585453;  // "STX1"
// These limits are checked before anything is allocated, so a damaged header cannot request huge
// buffers.
constexpr int MAX_SIDE = 16384;
constexpr std::uint32_t MAX_AREAS = 1000;

// Copied to and from the file as raw memory, so the order and width of the fields are the file
// format: five numbers of 4 bytes, 20 bytes in all. Boxes follow in the same raw form.
struct FixedHeader {
    std::uint32_t signature, width, height, hasAlpha, areaCount;
};

// Leaves the stream at the first compressed byte, on which readTextureBlocks relies. A file that
// is missing or too short puts the stream into a failed state and gives nothing.
std::optional<TextureHeader> readHeader(std::istream& in) {
    FixedHeader fixed{};
    in.read(reinterpret_cast<char*>(&fixed), sizeof fixed);
    const auto [shortSide, longSide] = std::minmax(fixed.width, fixed.height);
    if (!in || fixed.signature != SIGNATURE || shortSide < 1 || longSide > MAX_SIDE ||
        fixed.areaCount > MAX_AREAS)
        return std::nullopt;
    TextureHeader header{{static_cast<int>(fixed.width), static_cast<int>(fixed.height)},
                         fixed.hasAlpha != 0,
                         std::vector<Box>(fixed.areaCount)};
    in.read(reinterpret_cast<char*>(header.opaqueAreas.data()),
            static_cast<std::streamsize>(fixed.areaCount * sizeof(Box)));
    if (!in) return std::nullopt;
    return header;
}

}  // namespace

// Shifting equals the repeated halving in the encoder. A picture of 100 x 50 is padded to 104 x
// 64, so level 2 is 26 x 16.
PixelSize TextureHeader::levelSize(int level) const {
    const PixelSize whole = paddedSize(size);
    return {std::max(whole.width >> level, 1), std::max(whole.height >> level, 1)};
}

std::size_t TextureHeader::levelBytes(int level) const {
    // Rounds up, as a partly filled block takes full space: 26 x 16 pixels need 7 x 4 blocks,
    // which is 448 bytes with alpha.
    const auto blocks = [](int pixels) {
        return static_cast<std::size_t>(pixels + BLOCK_SIDE - 1) / BLOCK_SIDE;
    };
    const PixelSize pixels = levelSize(level);
    return blocks(pixels.width) * blocks(pixels.height) * blockBytes(hasAlpha);
}

std::size_t TextureHeader::bytes() const {
    std::size_t sum = 0;
    for (int level = 0; level < MIP_LEVELS; ++level) sum += levelBytes(level);
    return sum;
}

PixelSize paddedSize(PixelSize picture) {
    constexpr int MIN_EDGE_RIGHT = 4, MIN_EDGE_BELOW = 8;
    // Rounds up to a multiple of 4: a width of 101 plus 4 is 105 and becomes 108.
    const auto toBlocks = [](int pixels) { return (pixels + BLOCK_SIDE - 1) / BLOCK_SIDE * BLOCK_SIDE; };
    return {toBlocks(picture.width + MIN_EDGE_RIGHT), toBlocks(picture.height + MIN_EDGE_BELOW + WHITE_ROWS)};
}

std::optional<TextureHeader> readTextureHeader(const std::string& file) {
    std::ifstream in(file, std::ios::binary);
    return readHeader(in);
}

std::optional<TextureBlocks> readTextureBlocks(const std::string& file, const TextureHeader& header) {
    std::ifstream in(file, std::ios::binary);
    const auto found = readHeader(in);
    // The file may have changed since the caller read its header. Size and alpha are compared
    // because they determine header.bytes().
    if (!found || found->size != header.size || found->hasAlpha != header.hasAlpha) return std::nullopt;
    const auto begin = in.tellg();
    // Everything from the end of the header to the end of the file is one zstd frame, so its
    // length is not stored.
    const auto end = in.seekg(0, std::ios::end).tellg();
    in.seekg(begin);
    std::string compressed(static_cast<std::size_t>(end - begin), '\0');
    in.read(compressed.data(), end - begin);
    TextureBlocks blocks(header.bytes());
    const std::size_t size =
        ZSTD_decompress(blocks.data(), blocks.size(), compressed.data(), compressed.size());
    if (size != blocks.size()) return std::nullopt;  // error codes are larger than any size
    return blocks;
}

std::string serializeTextureHeader(const TextureHeader& header) {
    const FixedHeader fixed{SIGNATURE, static_cast<std::uint32_t>(header.size.width),
                            static_cast<std::uint32_t>(header.size.height), header.hasAlpha ? 1U : 0U,
                            static_cast<std::uint32_t>(header.opaqueAreas.size())};
    std::string bytes(reinterpret_cast<const char*>(&fixed), sizeof fixed);
    return bytes.append(reinterpret_cast<const char*>(header.opaqueAreas.data()),
                        header.opaqueAreas.size() * sizeof(Box));
}

}  // namespace engine
