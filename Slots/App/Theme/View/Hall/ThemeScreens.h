#pragma once

#include <string>

#include "Common/Prelude.h"

namespace slots {

// Makes the node as large as the screen, filled by the picture, and takes all touches.
void fillScreen(Node& screen, const std::string& picture);

// A button of a page of the worlds, by its middle.
Ref<Button> addPageButton(Node& page, const std::string& name, const std::string& picture, Point at,
                          std::function<void()> press);

}  // namespace slots
