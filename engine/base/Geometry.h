#pragma once

#include <cmath>
#include <cstdint>

namespace engine {

// A position or a vector. In design points, y grows upwards.
struct Point {
    float x = 0;
    float y = 0;

    friend Point operator+(Point a, Point b) { return {a.x + b.x, a.y + b.y}; }
    friend Point operator-(Point a, Point b) { return {a.x - b.x, a.y - b.y}; }
    friend Point operator*(Point a, float k) { return {a.x * k, a.y * k}; }
    friend bool operator==(Point, Point) = default;
    float length() const { return std::sqrt(x * x + y * y); }
};

struct Size {
    float width = 0;
    float height = 0;

    friend bool operator==(Size, Size) = default;
    Point center() const { return {width / 2, height / 2}; }
};

struct Rect {
    float x = 0;
    float y = 0;
    float width = 0;
    float height = 0;

    friend bool operator==(const Rect&, const Rect&) = default;
    bool contains(Point p) const { return p.x >= x && p.x <= x + width && p.y >= y && p.y <= y + height; }
    Point center() const { return {x + width / 2, y + height / 2}; }
};

struct Color {
    std::uint8_t r = 255;
    std::uint8_t g = 255;
    std::uint8_t b = 255;
    std::uint8_t a = 255;

    friend bool operator==(Color, Color) = default;
};

inline constexpr Color WHITE{255, 255, 255, 255};
inline constexpr Color BLACK{0, 0, 0, 255};

// A 2D affine transform: x' = a x + c y + tx, y' = b x + d y + ty.
struct Transform {
    float a = 1, b = 0, c = 0, d = 1, tx = 0, ty = 0;

    Point apply(Point p) const { return {a * p.x + c * p.y + tx, b * p.x + d * p.y + ty}; }
    float determinant() const { return a * d - b * c; }
    Transform inverse() const;  // all results are NaN if the determinant is 0
    // Returns the transform that applies `inner` first and `outer` second: parent * child.
    friend Transform operator*(const Transform& outer, const Transform& inner) {
        return {outer.a * inner.a + outer.c * inner.b,
                outer.b * inner.a + outer.d * inner.b,
                outer.a * inner.c + outer.c * inner.d,
                outer.b * inner.c + outer.d * inner.d,
                outer.a * inner.tx + outer.c * inner.ty + outer.tx,
                outer.b * inner.tx + outer.d * inner.ty + outer.ty};
    }
};

}  // namespace engine
