#pragma once

#include <array>
#include <cstddef>
#include <cstdint>
#include <string>
#include <vector>

#include "engine/graphics/Box.h"
#include "engine/graphics/Pixels.h"

namespace engine {

// Each pixel the mean of four.
Pixels halved(const Pixels& picture);

// A picture as graphics cards keep it: sixteen bytes for each four by four pixels, a quarter of what the
// pixels take. A small one, and one that the card cannot unpack, stays plain.
struct PackedPicture {
    // Copies of half and a quarter of its size are shown where it is drawn much smaller than it was made.
    struct Level {
        int width = 0;
        int height = 0;
        std::size_t bytes = 0;
    };
    bool isPacked = false;
    std::vector<Box> covers;          // its large parts without a hole, in shares of its size
    Box opening;                      // the empty middle of a frame, likewise
    std::vector<Level> levels;        // the largest first
    std::vector<std::uint8_t> bytes;  // of all levels

    static PackedPicture plain(const Pixels& picture);
    static PackedPicture packed(const Pixels& picture, bool withSmallCopies);
    // Its memory serves for the next one.
    static void reuse(PackedPicture picture);
    static std::size_t packedBytes(int width, int height, bool withSmallCopies);
};

// So it waits while it is off the screen, in a sixth of the room, and is back within milliseconds: to read
// and pack its file takes fifty times as long.
class ZippedPicture {
  public:
    explicit ZippedPicture(const PackedPicture& picture);
    PackedPicture unzipped() const;
    std::size_t bytes() const;

  private:
    PackedPicture shape_;  // all but its bytes
    std::size_t size_;
    std::array<std::string, 4> quarters_;
};

}  // namespace engine
