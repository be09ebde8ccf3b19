#pragma once

#include <string>

#include "Common/Prelude.h"

namespace slots {

// Gives the node the size of the screen, fills it with the picture, and blocks touches below.
void fillScreen(Node& screen, const std::string& picture);

// Adds a button to a page of the themed worlds. `at` is the button's middle.
Ref<Button> addPageButton(Node& page, const std::string& name, const std::string& picture, Point at,
                          std::function<void()> press);

}  // namespace slots
