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

// Cuts off what lies outside the box; texture places and colours are cut with the shape.
void clipToBox(Polygon& polygon, const Box& box);

// For each point of an outline, where its edges lie when moved outwards by one. Open outlines end square.
std::vector<Point> outwardNormals(std::span<const Point> outline, bool closed);

// With as many corners as a circle of this size in pixels needs to look round.
std::vector<Point> circleOutline(Point center, float radius, float pixels);

}  // namespace engine
