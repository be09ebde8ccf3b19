#include "tools/artc/SoftPictures.h"

#include <cstdlib>

namespace artc {
namespace {

constexpr int MIN_PIXELS = 40'000;  // smaller pictures stay as they are, as they would save little memory
// Limit for the difference (of 255) between a pixel and its value after scaling down and up again. Outlines
// of solid shapes differ more, edges of light rays less.
constexpr int MAX_DIFFERENCE = 50;

// Colour channels of a surface. Pixels outside it are transparent, as around pictures on an atlas page.
class Channels {
  public:
    explicit Channels(const Surface& surface)
        : data_(cairo_image_surface_get_data(surface.get())),
          stride_(cairo_image_surface_get_stride(surface.get())),
          width_(cairo_image_surface_get_width(surface.get())),
          height_(cairo_image_surface_get_height(surface.get())) {}

    int at(int x, int y, int channel) const {
        const bool isInside = x >= 0 && y >= 0 && x < width_ && y < height_;
        return isInside ? data_[stride_ * y + x * 4 + channel] : 0;
    }

  private:
    const unsigned char* data_;
    std::ptrdiff_t stride_;
    int width_, height_;
};

// Scales a picture down: each pixel is the average of four.
Surface downscaleByHalf(const TrimmedPicture& picture) {
    const Channels from(picture.surface);
    const int width = (picture.width + 1) / 2, height = (picture.height + 1) / 2;
    Surface result = makeSurface(width, height);
    auto* to = cairo_image_surface_get_data(result.get());
    const std::ptrdiff_t stride = cairo_image_surface_get_stride(result.get());
    for (int y = 0; y < height; ++y) {
        for (int byte = 0; byte < width * 4; ++byte) {
            const int x = byte / 4 * 2, channel = byte % 4;
            const int sum = from.at(x, 2 * y, channel) + from.at(x + 1, 2 * y, channel) +
                            from.at(x, 2 * y + 1, channel) + from.at(x + 1, 2 * y + 1, channel);
            to[stride * y + byte] = static_cast<unsigned char>((sum + 2) / 4);
        }
    }
    cairo_surface_mark_dirty(result.get());
    return result;
}

// Whether a picture looks the same when the graphics card enlarges its half-size version with linear
// filtering.
bool isReproducedBy(const TrimmedPicture& picture, const Surface& half) {
    const Channels whole(picture.surface), reduced(half);
    for (int y = 0; y < picture.height; ++y) {
        const int row = y / 2, nextRow = y % 2 ? row + 1 : row - 1;
        for (int x = 0; x < picture.width; ++x) {
            const int column = x / 2, nextColumn = x % 2 ? column + 1 : column - 1;
            for (int channel = 0; channel < 4; ++channel) {
                const int blended =
                    (9 * reduced.at(column, row, channel) + 3 * reduced.at(nextColumn, row, channel) +
                     3 * reduced.at(column, nextRow, channel) + reduced.at(nextColumn, nextRow, channel)) /
                    16;
                if (std::abs(blended - whole.at(x, y, channel)) > MAX_DIFFERENCE) return false;
            }
        }
    }
    return true;
}

}  // namespace

TrimmedPicture reduceIfSoft(const TrimmedPicture& picture) {
    if (picture.width * picture.height < MIN_PIXELS) return picture;
    const Surface half = downscaleByHalf(picture);
    if (!isReproducedBy(picture, half)) return picture;
    TrimmedPicture result = picture;
    result.surface = half;
    result.downscale = 2;
    return result;
}

}  // namespace artc
