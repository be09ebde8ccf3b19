#include "Slots/App/View/Effect/GlowingLine.h"

#include <algorithm>
#include <optional>

namespace slots {
namespace {

struct Layer {
    float width;
    float opacity;
};
constexpr Layer GLOW[] = {{36, 0.08F}, {30, 0.1F}, {24, 0.14F}, {19, 0.2F}, {15, 0.3F}};
constexpr float EDGE_WIDTH = 10;  // dark, so that no line is lost on a symbol of its colour
constexpr Color EDGE{20, 8, 30, 110};
constexpr float CORE_WIDTH = 7;
constexpr float HEART_WIDTH = 2;

Color faded(Color color, float opacity) {
    color.a = static_cast<std::uint8_t>(static_cast<float>(color.a) * opacity);
    return color;
}

Color scaled(Color color, float by) {
    const auto part = [by](std::uint8_t value) {
        return static_cast<std::uint8_t>(std::min(static_cast<float>(value) * by, 255.0F));
    };
    return {part(color.r), part(color.g), part(color.b), color.a};
}

// The same hue at its brightest, as light has it.
Color vivid(Color color) {
    return scaled(color, 255.0F / static_cast<float>(std::max({color.r, color.g, color.b, std::uint8_t{1}})));
}

Color towardsWhite(Color color, float part) {
    const auto mix = [part](std::uint8_t value) {
        return static_cast<std::uint8_t>(static_cast<float>(value) + static_cast<float>(255 - value) * part);
    };
    return {mix(color.r), mix(color.g), mix(color.b), color.a};
}

Point between(Point from, Point to, float part) {
    return from + (to - from) * part;
}

struct Span {
    float from;
    float to;
};

// The part of a stretch, from 0 to 1, that lies in the box.
std::optional<Span> inside(Point from, Point to, const Rect& box) {
    Span span{0, 1};
    const auto cut = [&span](float start, float way, float low, float high) {
        if (way == 0) return start > low && start < high;
        const auto [enter, leave] = std::minmax({(low - start) / way, (high - start) / way});
        span.from = std::max(span.from, enter);
        span.to = std::min(span.to, leave);
        return span.from < span.to;
    };
    const bool isHit = cut(from.x, to.x - from.x, box.x, box.x + box.width) &&
                       cut(from.y, to.y - from.y, box.y, box.y + box.height);
    return isHit ? std::optional(span) : std::nullopt;
}

}  // namespace

void GlowingLine::draw(Canvas& canvas, const std::vector<Point>& points, Color color, float brightness) {
    const Color light = vivid(color);
    for (const auto& [width, opacity] : GLOW) canvas.line(points, width, faded(light, opacity * brightness));
    canvas.line(points, EDGE_WIDTH, faded(EDGE, static_cast<float>(color.a) / 255));
    canvas.line(points, CORE_WIDTH, scaled(light, brightness));
    canvas.line(points, HEART_WIDTH, faded(towardsWhite(light, 0.8F), 0.5F + brightness / 2));
}

void GlowingLine::drawFrame(Canvas& canvas, const Rect& where, Color color, float brightness) {
    constexpr float CORNER = 12;
    const float left = where.x;
    const float right = where.x + where.width;
    const float bottom = where.y;
    const float top = where.y + where.height;
    // Begins and ends in the middle of an edge, where no joint shows.
    draw(canvas,
         {{where.center().x, bottom},
          {right - CORNER, bottom},
          {right, bottom + CORNER},
          {right, top - CORNER},
          {right - CORNER, top},
          {left + CORNER, top},
          {left, top - CORNER},
          {left, bottom + CORNER},
          {left + CORNER, bottom},
          {where.center().x, bottom}},
         color, brightness);
}

std::vector<std::vector<Point>> GlowingLine::behind(const std::vector<Point>& line,
                                                    const std::vector<Rect>& boxes) {
    std::vector<std::vector<Point>> pieces;
    bool goesOn = false;  // the last piece ends where the next stretch begins
    for (std::size_t i = 1; i < line.size(); ++i) {
        const Point from = line[i - 1];
        const Point to = line[i];
        std::vector<Span> hidden;
        for (const Rect& box : boxes) {
            if (const auto span = inside(from, to, box)) hidden.push_back(*span);
        }
        std::ranges::sort(hidden, {}, &Span::from);
        hidden.push_back({1, 1});
        float shown = 0;
        for (const Span& span : hidden) {
            if (span.from > shown) {
                if (!goesOn || shown > 0) pieces.push_back({between(from, to, shown)});
                pieces.back().push_back(between(from, to, span.from));
                goesOn = true;
            }
            if (span.to > shown && span.from < 1) goesOn = false;
            shown = std::max(shown, span.to);
        }
    }
    return pieces;
}

}  // namespace slots
