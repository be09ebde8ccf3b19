#pragma once

#include <string>
#include <vector>

#include "tools/artc/Painter.h"

namespace artc {

// Returns the sides of a picture ("top", "left", "bottom", "right") at which solid paint continues into the
// margin around it. The margin is in pixels; with margin 0, returns the sides that solid paint touches.
std::vector<std::string> findOverrunSides(const Surface& drawn, int margin);

// Parses the sides in a recipe's attribute, such as bleeds="top left". "all" stands for all four.
std::vector<std::string> parseSides(const std::string& text);

}  // namespace artc
