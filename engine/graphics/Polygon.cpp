/*
 * Geometry for shapes that are drawn as vertices: clipping, bounds and area of polygons, and
 * outlines with the offsets that widen them. Clipping to a box is four cuts in a row, one for each
 * side, that pass the polygon through a shared scratch buffer. The functions keep no other state
 * between calls.
 */
#include "engine/graphics/Polygon.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace engine {
namespace {

std::uint8_t interpolate(std::uint8_t from, std::uint8_t to, float share) {
    // The difference is an int and may be negative: from 200 to 100 with share 0.25 gives 175.
    return static_cast<std::uint8_t>(std::lround(from + (to - from) * share));
}

SDL_Vertex interpolate(const SDL_Vertex& a, const SDL_Vertex& b, float share) {
    const auto mix = [share](float from, float to) { return from + (to - from) * share; };
    return {{mix(a.position.x, b.position.x), mix(a.position.y, b.position.y)},
            {interpolate(a.color.r, b.color.r, share), interpolate(a.color.g, b.color.g, share),
             interpolate(a.color.b, b.color.b, share), interpolate(a.color.a, b.color.a, share)},
            {mix(a.tex_coord.x, b.tex_coord.x), mix(a.tex_coord.y, b.tex_coord.y)}};
}

// Cuts off the part of the polygon where depth(vertex) < 0.
template <class Depth>
void clipToHalfPlane(Polygon& polygon, Polygon& result, Depth depth) {
    result.clear();
    for (std::size_t i = 0; i < polygon.size(); ++i) {
        const SDL_Vertex& a = polygon[i];
        const SDL_Vertex& b = polygon[(i + 1) % polygon.size()];
        const float inA = depth(a);
        const float inB = depth(b);
        if (inA >= 0) result.push_back(a);
        // The edge crosses the border here. Depths 3 and -1 give share 3 / 4, so the new vertex
        // lies three quarters of the way to b. As only one depth is negative, the divisor is never
        // zero.
        if ((inA >= 0) != (inB >= 0)) result.push_back(interpolate(a, b, inA / (inA - inB)));
    }
    polygon.swap(result);
}

// Returns the left-hand normal of a line, with length 1.
Point normal(Point from, Point to) {
    const Point step = to - from;
    const float length = step.length();
    // Two equal points have no direction and give a zero vector instead of a division by zero.
    return length > 0 ? Point{-step.y / length, step.x / length} : Point{};
}

}  // namespace

Box boundingBox(std::span<const SDL_Vertex> polygon) {
    // Needs at least one vertex.
    Box box{polygon[0].position.x, polygon[0].position.y, polygon[0].position.x, polygon[0].position.y};
    for (const SDL_Vertex& v : polygon) box.include({v.position.x, v.position.y, v.position.x, v.position.y});
    return box;
}

float polygonArea(std::span<const SDL_Vertex> polygon) {
    float twice = 0;
    // Starting with the last vertex includes the closing edge, so the polygon must not be empty.
    const SDL_Vertex* before = &polygon.back();
    for (const SDL_Vertex& v : polygon) {
        twice += before->position.x * v.position.y - v.position.x * before->position.y;
        before = &v;
    }
    return std::abs(twice) / 2;
}

void clipToBox(Polygon& polygon, const Box& box) {
    // Kept between calls to reuse its memory, and separate for each thread. Each cut swaps it with
    // the polygon.
    static thread_local Polygon result;
    clipToHalfPlane(polygon, result, [&](const SDL_Vertex& v) { return v.position.x - box.left; });
    clipToHalfPlane(polygon, result, [&](const SDL_Vertex& v) { return box.right - v.position.x; });
    clipToHalfPlane(polygon, result, [&](const SDL_Vertex& v) { return v.position.y - box.top; });
    clipToHalfPlane(polygon, result, [&](const SDL_Vertex& v) { return box.bottom - v.position.y; });
}

std::vector<Point> outwardNormals(std::span<const Point> outline, bool closed) {
    const std::size_t count = outline.size();
    std::vector<Point> result(count);
    float doubleArea = 0;  // the sign is the direction of a closed outline
    for (std::size_t i = 0; i < count; ++i) {
        const Point here = outline[i];
        const Point before = outline[(i + count - 1) % count];
        const Point after = outline[(i + 1) % count];
        doubleArea += here.x * after.y - after.x * here.y;
        Point in = normal(before, here);
        Point out = normal(here, after);
        // An open outline has no edge between its last and first point, so an end takes the normal
        // of its only edge.
        if (!closed && i == 0) in = out;
        if (!closed && i + 1 == count) out = in;
        const Point sum = in + out;
        // Limits sharp corners to three times the width, as they would reach too far.
        const float squaredLength = std::max(sum.x * sum.x + sum.y * sum.y, 4.0F / 9.0F);
        // Gives the offset a length of 2 / |sum|, which moves both edges by one: normals (1, 0)
        // and (0, 1) give (1, 1). At the limit, |sum| is 2 / 3 and the length 3.
        result[i] = sum * (2 / squaredLength);
    }
    // With a positive area the left-hand normals point inwards, so they are turned round.
    if (closed && doubleArea > 0) {
        for (Point& p : result) p = p * -1;
    }
    return result;
}

std::vector<Point> circleOutline(Point center, float radius, float pixels) {
    // The square root keeps the gap between circle and edges at about a seventh of a pixel: radius
    // 25 gets 30 corners. The upper limit is reached at radius 256.
    const int corners = std::clamp(static_cast<int>(6 * std::sqrt(std::max(pixels, 1.0F))), 8, 96);
    std::vector<Point> outline;
    for (int i = 0; i < corners; ++i) {
        const float angle =
            2 * std::numbers::pi_v<float> * static_cast<float>(i) / static_cast<float>(corners);
        outline.push_back({center.x + radius * std::cos(angle), center.y + radius * std::sin(angle)});
    }
    return outline;
}

}  // namespace engine
