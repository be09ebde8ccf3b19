/*
 * Shrinks a picture to half its size by averaging blocks of two by two pixels, which works channel
 * by channel because the colours are premultiplied.
 */
#include "engine/graphics/Pixels.h"

#include <algorithm>

namespace engine {

Pixels Pixels::halved() const {
    Pixels half(std::max(width_ / 2, 1), std::max(height_ / 2, 1));
    for (int y = 0; y < half.height_; ++y) {
        const std::uint32_t* upper = row(2 * y);
        const std::uint32_t* lower = row(std::min(2 * y + 1, height_ - 1));
        std::uint32_t* out = half.row(y);
        for (int x = 0; x < half.width_; ++x) {
            const int left = 2 * x;
            const int right = std::min(left + 1, width_ - 1);
            const std::uint32_t four[] = {upper[left], upper[right], lower[left], lower[right]};
            // Two channels at a time, each with room for the sum.
            std::uint32_t even = 0x00020002;
            // The 2 in each half rounds to nearest: 1, 1, 2 and 2 sum to 6, and (6 + 2) / 4 gives
            // 2. The largest sum, 1022, needs ten of the sixteen bits.
            std::uint32_t odd = 0x00020002;
            for (const std::uint32_t pixel : four) {
                even += pixel & 0x00FF00FF;
                odd += pixel >> 8 & 0x00FF00FF;
            }
            out[x] = (even >> 2 & 0x00FF00FF) | (odd >> 2 & 0x00FF00FF) << 8;
        }
    }
    return half;
}

}  // namespace engine
