#pragma once

#include <SDL.h>

#include <span>
#include <vector>

#include "engine/base/Geometry.h"
#include "engine/graphics/Box.h"

namespace engine {

using Polygon = std::vector<SDL_Vertex>;  // convex

Box boundingBox(std::span<const SDL_Vertex> polygon);
float polygonArea(std::span<const SDL_Vertex> polygon);

// Cuts off the part of the polygon outside the box, and adjusts texture coordinates and colours.
void clipToBox(Polygon& polygon, const Box& box);

// Returns for each point of an outline the offset that moves its edges outwards by one. The edges of open
// outlines move to the left instead, and their ends are square.
std::vector<Point> outwardNormals(std::span<const Point> outline, bool closed);

// Returns a circle with enough corners to look round. pixels: its radius on the window.
std::vector<Point> circleOutline(Point center, float radius, float pixels);

}  // namespace engine
