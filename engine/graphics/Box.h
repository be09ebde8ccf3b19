/*
 * Provides the rectangle arithmetic behind clipping and batching, with y growing downwards.
 */
#pragma once

#include <algorithm>

namespace engine {

// A rectangle whose top has the smaller y, as in window pixels and texture coordinates.
struct Box {
    float left = 0;
    float top = 0;
    float right = 0;
    float bottom = 0;

    bool empty() const { return left >= right || top >= bottom; }
    float area() const { return (right - left) * (bottom - top); }
    // Boxes that only touch don't overlap: 0 to 10 and 10 to 20 share no area.
    bool overlaps(const Box& other) const {
        return left < other.right && other.left < right && top < other.bottom && other.top < bottom;
    }
    bool contains(const Box& other) const {
        return left <= other.left && top <= other.top && right >= other.right && bottom >= other.bottom;
    }
    // For separate boxes the result has its edges in reverse order. Check `empty()` before using
    // `area()`, since two negative lengths multiply to a positive area.
    Box intersection(const Box& other) const {
        return {std::max(left, other.left), std::max(top, other.top), std::min(right, other.right),
                std::min(bottom, other.bottom)};
    }
    // Grows from the present edges, so a default box also takes in the point 0, 0.
    void include(const Box& other) {
        left = std::min(left, other.left);
        top = std::min(top, other.top);
        right = std::max(right, other.right);
        bottom = std::max(bottom, other.bottom);
    }
};

}  // namespace engine
