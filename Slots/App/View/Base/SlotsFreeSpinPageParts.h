#pragma once

#include <optional>
#include <string>

#include "Common/Prelude.h"

namespace slots {

// What the pages that open and close free spins and bonus games are built from.
namespace SlotsFreeSpinPageParts {

// The room's own number font, else the common one.
std::string numberFont();
Ref<BitmapLabel> addNumber(Node& panel, const std::string& text);
// The page's background grows to its size as the page opens.
void openPage(Node& background);
// A button that swells and shrinks to be noticed, with its sound.
void startPulse(Node& button, std::function<void()> onTap);
// It dims and shines instead of pulsing.
void startDimming(Node& button);
// A text picture at an offset from the background's middle; without an offset there is none.
Ref<Sprite> addText(Node& background, const char* frame, std::optional<Point> offset);

}  // namespace SlotsFreeSpinPageParts
}  // namespace slots
