/*
 * Owns a block of pixels that can be moved but not copied, and hands out pointers to its rows.
 */
#pragma once

#include <cstddef>
#include <cstdint>
#include <memory>

namespace engine {

// Premultiplied ARGB pixels, without gaps between the rows. New pixels are not initialised.
class Pixels {
  public:
    Pixels() = default;
    Pixels(int width, int height)
        : width_(width), height_(height), values_(std::make_unique_for_overwrite<std::uint32_t[]>(count())) {}

    bool empty() const { return !values_; }
    int width() const { return width_; }
    int height() const { return height_; }
    std::size_t count() const { return static_cast<std::size_t>(width_) * static_cast<std::size_t>(height_); }
    std::uint32_t* row(int y) { return values_.get() + static_cast<std::ptrdiff_t>(y) * width_; }
    const std::uint32_t* row(int y) const { return values_.get() + static_cast<std::ptrdiff_t>(y) * width_; }

  private:
    // Both sizes must stay declared before values_, as its initialiser calls count(), which reads
    // them. A moved-from object is empty() but keeps its old sizes.
    int width_ = 0;
    int height_ = 0;
    std::unique_ptr<std::uint32_t[]> values_;
};

}  // namespace engine
