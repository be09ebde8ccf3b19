#pragma once

#include <functional>
#include <string>

#include "Common/Prelude.h"

namespace slots {

// Darkens the whole screen behind a pop-up and takes every touch that the pop-up leaves.
Ref<Panel> addDimOverlay(Node& popup, std::uint8_t darkness, int z = -5);

// The back key does what the pop-up's close button does, and nothing below hears it.
void onBackKey(Node& popup, std::function<void()> close);

// The button in the upper right corner of a pop-up's box, its middle that far from both edges. The back key
// does the same.
Ref<Button> addCloseButton(Node& box, const std::string& name, float fromEdges, std::function<void()> close);

}  // namespace slots
