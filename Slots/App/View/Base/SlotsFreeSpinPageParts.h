#pragma once

#include <optional>
#include <string>

#include "Common/Prelude.h"
#include "Slots/App/Controller/SlotsMachineConfig.h"

namespace slots {

// What the pages that open and close free spins and bonus games are built from.
namespace SlotsFreeSpinPageParts {

constexpr const char* COMMON_NUMBERS = "font/font_number_slots_freespin.fnt";
// The room's own, else the common ones.
std::string numberFont();
Ref<BitmapLabel> addNumber(Node& panel, const std::string& font, const std::string& text);
// The same for what may have any length: it shrinks to the width of its panel, as the layout has it.
Ref<BitmapLabel> addChips(Node& panel, const std::string& font, Chips chips);
// Out of nothing, within the time that all these pages give their numbers.
void fadeIn(Node& number);
// The page's background grows to its size as the page opens.
void growBackground(Node& background);
// The button swells and shrinks to be noticed, each in so many seconds.
void startPulse(Node& button, double seconds = 0.9, float large = 1.15F, float small = 1);
// A tap that is heard, too.
void onClick(Node& button, std::function<void()> onTap);
// It dims and shines instead of pulsing.
void startDimming(Node& button);
// A text picture at an offset from the background's middle; without an offset there is none.
Ref<Sprite> addText(Node& background, const char* frame, std::optional<Point> offset);
// The texts of a free-spin page in the player's language, where the machine's file places them.
void addTexts(Node& background, Node& button, const SlotsFreeSpinPage& page, const PagePositions& places);
// The tapped page goes as its machine wants it, then `done` runs.
void closePage(Node& background, const SlotsFreeSpinPage& page, std::function<void()> done);

}  // namespace SlotsFreeSpinPageParts
}  // namespace slots
