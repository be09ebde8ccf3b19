#pragma once

#include <vector>

#include "Common/Prelude.h"
#include "engine/graphics/Canvas.h"

namespace slots {

// Lines of light: a bright core in a wide glow of the same colour. strength: 0 to 1.
namespace GlowingLine {

void draw(Canvas& canvas, const std::vector<Point>& points, Color color, float strength);
// A closed frame with cut corners.
void drawFrame(Canvas& canvas, const Rect& where, Color color, float strength);

// What is left of a line that runs behind some boxes.
std::vector<std::vector<Point>> behind(const std::vector<Point>& line, const std::vector<Rect>& boxes);

}  // namespace GlowingLine

}  // namespace slots
