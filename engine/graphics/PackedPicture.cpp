/*
 * Prepares pictures for the graphics card and keeps them small in memory. PackedPicture holds
 * either plain pixels or DXT5 blocks, with smaller copies if wanted, and knows which areas are
 * opaque and where its middle is empty. ZippedPicture splits those bytes into four streams of
 * words, compresses each with zstd, and puts them together again in unzipped(). The large buffers
 * come from a shared store guarded by a lock, to which reuse() returns them.
 */
#include "engine/graphics/PackedPicture.h"

#include <zstd.h>

#include <algorithm>
#include <array>
#include <cstdlib>
#include <cstring>
#include <memory>
#include <mutex>
#include <utility>

#define STB_DXT_IMPLEMENTATION
#include <stb/stb_dxt.h>

namespace engine {
namespace {

constexpr int SIDE = 4;  // of a block, in pixels
constexpr std::size_t BLOCK_BYTES = 16;

std::size_t blockBytes(int width, int height) {
    // Rounds up, as a block that is only partly covered is stored whole: 5x4 pixels take 2 blocks,
    // or 32 bytes.
    const auto blocks = [](int pixels) { return static_cast<std::size_t>(pixels + SIDE - 1) / SIDE; };
    return blocks(width) * blocks(height) * BLOCK_BYTES;
}

// Beyond the picture's edge its last pixels go on.
std::array<std::uint8_t, 64> blockAt(const Pixels& picture, int left, int top) {
    // With a width of 6, the block at 4 reads the columns 4, 5, 5, 5. Repeated pixels add no new
    // colours that would spoil the few a block can hold.
    std::array<std::uint8_t, 64> rgba;
    auto* next = rgba.data();
    for (int y = top; y < top + SIDE; ++y) {
        const std::uint32_t* row = picture.row(std::min(y, picture.height() - 1));
        for (int x = left; x < left + SIDE; ++x) {
            const std::uint32_t argb = row[std::min(x, picture.width() - 1)];
            // stb_dxt expects the bytes R, G, B, A, hence the order of the shifts.
            for (const int shift : {16, 8, 0, 24}) *next++ = static_cast<std::uint8_t>(argb >> shift);
        }
    }
    return rgba;
}

// Its bytes have been made room for.
void addLevel(PackedPicture& result, const Pixels& picture) {
    const int width = picture.width();
    const int height = picture.height();
    // Levels lie one after the other, so the bytes of the earlier ones give the offset of this
    // one. It has to be summed up before the new level is added.
    std::size_t before = 0;
    for (const auto& level : result.levels) before += level.bytes;
    result.levels.push_back({width, height, blockBytes(width, height)});
    auto* block = result.bytes.data() + before;
    for (int y = 0; y < height; y += SIDE) {
        for (int x = 0; x < width; x += SIDE, block += BLOCK_BYTES)
            stb_compress_dxt_block(block, blockAt(picture, x, y).data(), 1, STB_DXT_HIGHQUAL);
    }
}

// Nobody sees what shines through a hundredth.
bool isHole(std::uint32_t argb) {
    // The opacity is the highest byte, so it decides the comparison whatever the colour: below 253
    // of 255 is a hole.
    return argb < 0xFD000000U;
}

// Sceneries and grounds, wherever they lie on a sheet: they have straight edges, and a gap around.
std::vector<Box> findCovers(const Pixels& picture) {
    constexpr int LEAST = 64;     // pixels across, and half as many down: what is smaller fills no screen
    constexpr int SOFT_EDGE = 4;  // that may be missing further down
    const auto width = static_cast<float>(picture.width());
    const auto height = static_cast<float>(picture.height());
    std::vector<Box> covers;
    for (int y = 0; y < picture.height(); ++y) {
        const std::uint32_t* row = picture.row(y);
        const std::uint32_t* end = row + picture.width();
        for (const std::uint32_t* next = row; next != end;) {
            auto left = std::find_if_not(next, end, isHole) - row;
            auto right = std::find_if(row + left, end, isHole) - row;
            next = row + right;
            // The width that must remain further down: a run of 100 pixels may shrink to 96, one
            // of 66 only to 64.
            const auto least = std::max<std::ptrdiff_t>(right - left - SOFT_EDGE, LEAST);
            // An opaque pixel above the middle means that this run is no upper edge but continues
            // something from the row before.
            if (right - left < least || (y > 0 && !isHole(picture.row(y - 1)[(left + right) / 2]))) continue;
            int bottom = y + 1;
            // Each row can only narrow the box to its own opaque part, so in the end the box is
            // opaque in all of its rows.
            for (; bottom < picture.height(); ++bottom) {
                const std::uint32_t* below = picture.row(bottom);
                const auto from = std::find_if_not(below + left, below + right, isHole) - below;
                const auto to = std::find_if(below + from, below + right, isHole) - below;
                if (to - from < least) break;
                left = from;
                right = to;
            }
            if (bottom - y < LEAST / 2) continue;
            // Fractions of the picture, so that they hold for the smaller copies as well.
            covers.push_back({static_cast<float>(left) / width, static_cast<float>(y) / height,
                              static_cast<float>(right) / width, static_cast<float>(bottom) / height});
        }
    }
    return covers;
}

// Grows from the middle until the frame is in its way.
Box findOpening(const Pixels& picture) {
    constexpr int STEP = 8;     // pixels; so far its edge stays away, as smaller copies mix the frame in
    constexpr int LEAST = 256;  // across and down: what is smaller costs little
    const auto isEmpty = [&](int left, int top, int right, int bottom) {
        // Counts the outside as not empty, which ends the growth at the picture's edge.
        if (left < 0 || top < 0 || right > picture.width() || bottom > picture.height()) return false;
        for (int y = top; y < bottom; ++y) {
            const std::uint32_t* row = picture.row(y);
            const auto isSeen = [](std::uint32_t argb) { return argb != 0; };
            if (std::any_of(row + left, row + right, isSeen)) return false;
        }
        return true;
    };
    int left = picture.width() / 2;
    int top = picture.height() / 2;
    int right = left + STEP;
    int bottom = top + STEP;
    bool grows = isEmpty(left, top, right, bottom);
    while (grows) {
        // Each step tests only the strip to be added, with the sides as already moved, so the
        // corners are covered and the whole box stays empty. The loop ends when all four sides are
        // blocked.
        const bool growsLeft = isEmpty(left - STEP, top, left, bottom);
        if (growsLeft) left -= STEP;
        const bool growsRight = isEmpty(right, top, right + STEP, bottom);
        if (growsRight) right += STEP;
        const bool growsUp = isEmpty(left, top - STEP, right, top);
        if (growsUp) top -= STEP;
        const bool growsDown = isEmpty(left, bottom, right, bottom + STEP);
        if (growsDown) bottom += STEP;
        grows = growsLeft || growsRight || growsUp || growsDown;
    }
    // The margin is taken off both sides below, so 272 pixels are needed for 256 to remain. A
    // middle that isn't empty ends here too, as the box is still 8 pixels wide.
    if (std::min(right - left, bottom - top) < LEAST + 2 * STEP) return {};
    const auto width = static_cast<float>(picture.width());
    const auto height = static_cast<float>(picture.height());
    return {static_cast<float>(left + STEP) / width, static_cast<float>(top + STEP) / height,
            static_cast<float>(right - STEP) / width, static_cast<float>(bottom - STEP) / height};
}

}  // namespace

Pixels halved(const Pixels& picture) {
    // An odd side loses its last row or column: 5 pixels give 2, made of the first 4. A side of 1
    // stays 1, and the limits below then read the same pixel twice.
    Pixels half(std::max(picture.width() / 2, 1), std::max(picture.height() / 2, 1));
    for (int y = 0; y < half.height(); ++y) {
        const std::uint32_t* upper = picture.row(2 * y);
        const std::uint32_t* lower = picture.row(std::min(2 * y + 1, picture.height() - 1));
        for (int x = 0; x < half.width(); ++x) {
            const int right = std::min(2 * x + 1, picture.width() - 1);
            std::uint32_t mean = 0;
            for (const int shift : {0, 8, 16, 24}) {
                // Starting at 2 rounds to the nearest value instead of down: 10, 11, 11 and 11 add
                // up to 45 with it, which gives 11.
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

namespace {

// Memory of pictures that have reached the card. It is used again: to get so much anew takes longer than the
// unzipping.
class Spare {
  public:
    std::vector<std::uint8_t> take(std::size_t size) {
        std::vector<std::uint8_t> bytes;
        {
            const std::lock_guard guard(lock_);
            // `kept_` is sorted by capacity, so the first that fits is also the smallest.
            const auto fits =
                std::ranges::find_if(kept_, [size](const auto& each) { return each.capacity() >= size; });
            if (fits != kept_.end()) {
                bytes = std::move(*fits);
                kept_.erase(fits);
            }
        }
        // Done without the lock, as the buffer now belongs to the caller alone. It isn't cleared
        // and may hold bytes of an earlier picture, so callers must overwrite what they use.
        bytes.resize(size);
        return bytes;
    }
    void keep(std::vector<std::uint8_t> bytes) {
        constexpr std::size_t MOST = 6 << 20;
        if (bytes.capacity() > MOST) return;  // it would leave no room for any other
        const std::lock_guard guard(lock_);
        kept_.push_back(std::move(bytes));
        std::ranges::sort(kept_, {}, [](const auto& each) { return each.capacity(); });
        std::size_t all = 0;
        for (const auto& each : kept_) all += each.capacity();
        // With 1 and 2 MiB kept, a new buffer of 4 MiB makes 7, so the one of 1 MiB goes.
        while (all > MOST) {  // the smallest: a large one serves for all
            all -= kept_.front().capacity();
            kept_.erase(kept_.begin());
        }
    }

  private:
    std::mutex lock_;
    // In ascending order of capacity, on which both take() and keep() rely.
    std::vector<std::vector<std::uint8_t>> kept_;
};

Spare& spare() {
    // Created at the first call, which C++ makes safe even if several threads call at once.
    static Spare only;
    return only;
}

// A block is four words, of opacities and their ends, of colours and their ends. All first words together,
// then all second ones and so on zip an eighth smaller than block by block.
using Word = std::uint32_t;
constexpr std::size_t QUARTERS = BLOCK_BYTES / sizeof(Word);

// Gives the size of what it has copied.
std::size_t copyQuarter(const std::vector<std::uint8_t>& bytes, std::size_t first, std::uint8_t* to) {
    const auto* words = reinterpret_cast<const Word*>(bytes.data());
    auto* quarter = reinterpret_cast<Word*>(to);
    // Takes each fourth word: from 32 bytes, or 8 words, `first` = 1 copies the words 1 and 5 and
    // the result is 8.
    for (std::size_t i = first; i < bytes.size() / sizeof(Word); i += QUARTERS) *quarter++ = words[i];
    return static_cast<std::size_t>(reinterpret_cast<std::uint8_t*>(quarter) - to);
}

}  // namespace

void PackedPicture::reuse(PackedPicture picture) {
    // The picture is passed by value, so a caller has to move it in; otherwise only a copy's
    // memory would be kept.
    spare().keep(std::move(picture.bytes));
}

PackedPicture PackedPicture::plain(const Pixels& picture) {
    const auto* first = reinterpret_cast<const std::uint8_t*>(picture.row(0));
    // Four bytes per pixel in a single level. The pixels are copied in one piece, which needs rows
    // without gaps.
    const std::size_t size = picture.count() * 4;
    return {false,
            findCovers(picture),
            findOpening(picture),
            {{picture.width(), picture.height(), size}},
            {first, first + size}};
}

PackedPicture PackedPicture::packed(const Pixels& picture, bool withSmallCopies) {
    // Has to be the exact sum of the levels added below, as addLevel() writes into the buffer
    // without enlarging it.
    const std::size_t size = packedBytes(picture.width(), picture.height(), withSmallCopies);
    PackedPicture result{true, findCovers(picture), findOpening(picture), {}, spare().take(size)};
    addLevel(result, picture);
    if (!withSmallCopies) return result;
    const Pixels half = halved(picture);
    addLevel(result, half);
    // The quarter size is made from the half, which saves going through the full picture again.
    addLevel(result, halved(half));
    return result;
}

std::size_t PackedPicture::packedBytes(int width, int height, bool withSmallCopies) {
    const std::size_t whole = blockBytes(width, height);
    // Must halve like halved(). 100x60 takes 6000 bytes, 50x30 takes 1664 and 25x15 takes 448,
    // together 8112.
    const auto half = [](int side) { return std::max(side / 2, 1); };
    if (!withSmallCopies) return whole;
    return whole + blockBytes(half(width), half(height)) + blockBytes(half(half(width)), half(half(height)));
}

ZippedPicture::ZippedPicture(const PackedPicture& picture)
    : shape_{picture.isPacked, picture.covers, picture.opening, picture.levels, {}},
      size_(picture.bytes.size()) {
    constexpr int QUITE_FAST = 3;
    const std::unique_ptr<ZSTD_CCtx, decltype(&ZSTD_freeCCtx)> zipper(ZSTD_createCCtx(), ZSTD_freeCCtx);
    // The extra word is for plain pictures whose pixel count isn't a multiple of 4. With 5 pixels,
    // or 20 bytes, the first quarter has 2 words: 8 bytes, where 20 / 4 = 5 would be too few.
    auto quarter = spare().take(size_ / QUARTERS + sizeof(Word));
    auto zipped = spare().take(ZSTD_compressBound(quarter.size()));
    for (std::size_t i = 0; i < QUARTERS; ++i) {
        const std::size_t size = copyQuarter(picture.bytes, i, quarter.data());
        const std::size_t zippedSize =
            ZSTD_compressCCtx(zipper.get(), zipped.data(), zipped.size(), quarter.data(), size, QUITE_FAST);
        // Copies just the zipped bytes, so that both buffers serve for the next quarter and can go
        // back to the store at the end.
        quarters_[i].assign(reinterpret_cast<const char*>(zipped.data()), zippedSize);
    }
    spare().keep(std::move(quarter));
    spare().keep(std::move(zipped));
}

// The zipped size, which is what the picture occupies while it is kept.
std::size_t ZippedPicture::bytes() const {
    std::size_t sum = 0;
    for (const std::string& quarter : quarters_) sum += quarter.size();
    return sum;
}

PackedPicture ZippedPicture::unzipped() const {
    // Copies the shape, so the zipped picture stays as it is and can be unzipped again.
    PackedPicture picture = shape_;
    picture.bytes = spare().take(size_);
    auto quarter = spare().take(size_ / QUARTERS + sizeof(Word));
    for (std::size_t i = 0; i < QUARTERS; ++i) {
        const std::size_t size =
            ZSTD_decompress(quarter.data(), quarter.size(), quarters_[i].data(), quarters_[i].size());
        const auto* from = reinterpret_cast<const Word*>(quarter.data());
        auto* to = reinterpret_cast<Word*>(picture.bytes.data()) + i;
        // Reverses copyQuarter(): word 3 of quarter 2 goes to word 3 * 4 + 2 = 14. The four
        // quarters together fill the whole buffer, so nothing of its earlier content remains.
        for (std::size_t j = 0; j < size / sizeof(Word); ++j) to[j * QUARTERS] = from[j];
    }
    spare().keep(std::move(quarter));
    return picture;
}

}  // namespace engine
