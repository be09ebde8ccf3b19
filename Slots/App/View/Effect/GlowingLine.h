#pragma once

#include <vector>

#include "Common/Prelude.h"
#include "engine/graphics/Canvas.h"

namespace slots {

// Lines of light: a core in a wide glow of the same hue. The brightness, from 0 to 1, dims the core's colour
// and lets the glow fade, but never turns it dark. Where the colour is transparent, all of the line is.
namespace GlowingLine {

void draw(Canvas& canvas, const std::vector<Point>& points, Color color, float brightness);
// A closed frame with cut corners.
void drawFrame(Canvas& canvas, const Rect& where, Color color, float brightness);

// What is left of a line that runs behind some boxes.
std::vector<std::vector<Point>> behind(const std::vector<Point>& line, const std::vector<Rect>& boxes);

}  // namespace GlowingLine

}  // namespace slots
