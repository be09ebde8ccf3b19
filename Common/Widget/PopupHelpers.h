#pragma once

#include <functional>
#include <string>

#include "Common/Prelude.h"

namespace slots {

// Darkens the screen behind a pop-up and takes all touches outside of it.
Ref<Panel> addDimOverlay(Node& popup, std::uint8_t darkness, int z = -5);

// Makes the pop-up itself a dark cover for the whole screen, centred and with the anchor in its middle. It
// takes all touches.
void coverScreen(Panel& popup);

// Calls `close` when the back key is pressed. Nodes below the pop-up do not receive the key.
void onBackKey(Node& popup, std::function<void()> close);

// Adds a close button to the upper right corner of a pop-up's box. `fromEdges` is the distance from the
// button's centre to both edges. The back key also closes the pop-up.
Ref<Button> addCloseButton(Node& box, const std::string& name, float fromEdges, std::function<void()> close);

}  // namespace slots
