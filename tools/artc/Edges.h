#pragma once

#include <string>
#include <vector>

#include "tools/artc/Painter.h"

namespace artc {

// The sides of a picture ("top", "left", "bottom", "right") at which solid paint runs over its edge into the
// margin that is drawn around it, so many pixels wide; without a margin, those that such paint touches.
std::vector<std::string> findOverrunSides(const Surface& drawn, int margin);

// The sides that a recipe's bleeds="top left" names; "all" stands for the four.
std::vector<std::string> parseSides(const std::string& text);

}  // namespace artc
