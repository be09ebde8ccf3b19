/*
 * Finds sides at which a drawing was cut off by the edge of its picture. The picture is drawn with
 * a margin around it; where solid pixels lie both on the edge and at the far end of the margin,
 * the drawing goes on beyond the picture. The names of the sides are the same as those accepted by
 * the parser for "bleeds".
 */
#include "tools/artc/Edges.h"

#include <fmt/format.h>

#include <algorithm>
#include <array>
#include <stdexcept>

#include "tools/artc/Expression.h"

namespace artc {
namespace {

// x and y are the first pixel of the side, relative to the picture without its margin. Exactly one
// of outX and outY isn't 0.
struct Side {
    const char* name;
    int x, y, length;
    int outX, outY;  // direction out of the picture
};

std::array<Side, 4> sidesOf(int width, int height) {
    return {{{"top", 0, 0, width, 0, -1},
             {"left", 0, 0, height, -1, 0},
             {"bottom", 0, height - 1, width, 0, 1},
             {"right", width - 1, 0, height, 1, 0}}};
}

bool isOverrun(const Side& side, const Surface& drawn, int margin) {
    // Fainter pixels are shadows and glows, which may reach the edge.
    constexpr std::uint32_t MIN_SOLID_ALPHA = 210;
    constexpr int MIN_EDGE_PIXELS = 3 * PIXELS_PER_POINT;  // shorter cuts are hardly visible
    const auto isSolid = [&](int along, int out) {
        // On the left side, outX is -1: x moves out into the margin, while `along` runs down the
        // side.
        const int x = margin + side.x + (side.outX ? side.outX * out : along);
        const int y = margin + side.y + (side.outY ? side.outY * out : along);
        return pixel(drawn, x, y) >> 24 > MIN_SOLID_ALPHA;
    };
    for (int along = 0, solidPixels = 0; along < side.length; ++along) {
        // A gap restarts the count, so only connected pixels add up.
        solidPixels = isSolid(along, 0) && isSolid(along, margin) ? solidPixels + 1 : 0;
        if (solidPixels == MIN_EDGE_PIXELS) return true;
    }
    return false;
}

}  // namespace

// `drawn` must include the margin on all four sides.
std::vector<std::string> findOverrunSides(const Surface& drawn, int margin) {
    std::vector<std::string> overrun;
    const int width = cairo_image_surface_get_width(drawn.get()) - 2 * margin;
    const int height = cairo_image_surface_get_height(drawn.get()) - 2 * margin;
    for (const Side& side : sidesOf(width, height)) {
        if (isOverrun(side, drawn, margin)) overrun.emplace_back(side.name);
    }
    return overrun;
}

std::vector<std::string> parseSides(const std::string& text) {
    const std::vector<std::string> all{"top", "left", "bottom", "right"};
    if (text == "all") return all;
    const auto sides = words(text);
    for (const auto& side : sides) {
        // "all" is accepted only by itself; together with other names it is an error.
        if (std::ranges::find(all, side) == all.end())
            throw std::runtime_error(fmt::format(
                "unknown side '{}' in \"bleeds\", must be top, left, bottom, right or all", side));
    }
    return sides;
}

}  // namespace artc
