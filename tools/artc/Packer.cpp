#include "tools/artc/Packer.h"

#include <fmt/format.h>

#include <algorithm>
#include <functional>
#include <optional>
#include <stdexcept>

namespace artc {
namespace {

constexpr int MAX_PAGE_SIDE = 4080;  // the texture file adds a border; devices support 4096
constexpr int PADDING = 2;           // prevents bleeding of adjacent pictures when scaled

constexpr int CELL = 8;  // width of a skyline step in pixels: smaller ones take long and save little

// Upper outline of the pictures placed so far. Each new picture is placed at the lowest possible position.
class Skyline {
  public:
    explicit Skyline(int width) : heights_(static_cast<std::size_t>(width / CELL), 0) {}

    std::optional<Position> add(int width, int height) {
        const int room = static_cast<int>(heights_.size()), cells = (width + CELL - 1) / CELL;
        Position best{0, MAX_PAGE_SIDE + 1};
        for (int x = 0; x + cells <= room;) {
            const auto from = heights_.begin() + x;
            const auto highest = std::max_element(from, from + cells);
            if (*highest < best.y) best = {x, *highest};
            // Continues behind the highest step, as no lower position exists before it.
            x = static_cast<int>(highest - heights_.begin()) + 1;
        }
        if (best.y + height > MAX_PAGE_SIDE) return std::nullopt;
        std::fill_n(heights_.begin() + best.x, cells, best.y + height);
        return Position{best.x * CELL, best.y};
    }

    int height() const { return *std::max_element(heights_.begin(), heights_.end()); }

  private:
    std::vector<int> heights_;
};

struct Layout {
    int width = 0, height = 0;
    std::vector<Position> places;
};

std::optional<Layout> packAtWidth(const std::vector<TrimmedPicture>& pictures,
                                  const std::vector<std::size_t>& order, int width) {
    Skyline skyline(width);
    Layout layout{width, 0, std::vector<Position>(pictures.size())};
    for (const std::size_t i : order) {
        const auto place =
            skyline.add(pictures[i].widthOnPage() + PADDING, pictures[i].heightOnPage() + PADDING);
        if (!place) return std::nullopt;
        layout.places[i] = *place;
    }
    layout.height = skyline.height();
    return layout;
}

bool isSame(const TrimmedPicture& a, const TrimmedPicture& b) {
    if (a.width != b.width || a.height != b.height || a.downscale != b.downscale) return false;
    const auto rowOf = [](const TrimmedPicture& picture, int row) {
        return cairo_image_surface_get_data(picture.surface.get()) +
               row * cairo_image_surface_get_stride(picture.surface.get());
    };
    for (int row = 0; row < a.heightOnPage(); ++row) {
        if (!std::equal(rowOf(a, row), rowOf(a, row) + a.widthOnPage() * 4, rowOf(b, row))) return false;
    }
    return true;
}

}  // namespace

AtlasPage pack(const std::vector<TrimmedPicture>& pictures) {
    // Finds identical pictures with several names, which are placed only once.
    std::vector<std::size_t> order, duplicates(pictures.size());
    for (std::size_t i = 0; i < pictures.size(); ++i) {
        const auto duplicate =
            std::ranges::find_if(order, [&](std::size_t j) { return isSame(pictures[i], pictures[j]); });
        duplicates[i] = duplicate == order.end() ? i : *duplicate;
        if (duplicates[i] == i) order.push_back(i);
    }

    // Tries two orders and many widths and takes the smallest page, as large pictures can leave gaps.
    using Length = int (TrimmedPicture::*)() const;
    std::optional<Layout> best;
    for (const Length longest : {&TrimmedPicture::heightOnPage, &TrimmedPicture::widthOnPage}) {
        std::ranges::stable_sort(order, std::greater{},
                                 [&](std::size_t i) { return (pictures[i].*longest)(); });
        for (int width = 64; width <= MAX_PAGE_SIDE; width += std::max(CELL, width / 64 * CELL / 4)) {
            auto layout = packAtWidth(pictures, order, width);
            if (layout && (!best || layout->width * layout->height < best->width * best->height))
                best = layout;
        }
    }
    if (!best)
        throw std::runtime_error(fmt::format(
            "the pictures do not fit on an atlas page of {0} x {0} pixels: add pages with \"page\"",
            MAX_PAGE_SIDE));

    AtlasPage page{makeSurface(best->width, std::max(1, best->height)), best->places};
    std::unique_ptr<cairo_t, decltype(&cairo_destroy)> cairo(cairo_create(page.surface.get()), cairo_destroy);
    for (const std::size_t i : order) {
        cairo_set_source_surface(cairo.get(), pictures[i].surface.get(), page.positions[i].x,
                                 page.positions[i].y);
        cairo_paint(cairo.get());
    }
    for (std::size_t i = 0; i < pictures.size(); ++i) page.positions[i] = page.positions[duplicates[i]];
    return page;
}

}  // namespace artc
