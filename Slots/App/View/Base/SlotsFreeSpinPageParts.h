#pragma once

#include <optional>
#include <string>
#include <vector>

#include "Common/Prelude.h"
#include "Slots/App/Controller/SlotsMachineConfig.h"

namespace slots {

// Functions that build the pages before and after free spins and bonus games.
namespace SlotsFreeSpinPageParts {

constexpr const char* COMMON_NUMBERS = "font/font_number_slots_freespin.fnt";
// Returns the machine's own font for numbers, or the common one.
std::string numberFont();
Ref<BitmapLabel> addNumber(Node& panel, const std::string& font, const std::string& text);
// Adds an amount of chips, which shrinks to the unscaled width of its panel.
Ref<BitmapLabel> addChips(Node& panel, const std::string& font, Chips chips);
// Counts the number on the label up from 0.
void countUp(BitmapLabel& label, Chips number, double seconds);
void fadeIn(Node& number);
// Lets the page's background grow to full size as the page opens.
void growBackground(Node& background);
// Scales the button up and down forever to draw attention. `seconds` is the duration of each direction.
void startPulse(Node& button, double seconds = 0.9, float large = 1.15F, float small = 1);
// Handles taps and plays the click sound.
void onClick(Node& button, std::function<void()> onTap);
// Lets the button dim and brighten forever, instead of pulsing.
void startDimming(Node& button);
// Adds a text picture at an offset from the background's middle. Returns null if there is no offset.
Ref<Sprite> addText(Node& background, const char* frame, std::optional<Point> offset);
// Adds the texts of a free-spin page in the player's language, at the positions from the machine file.
// Returns those on the background.
std::vector<Ref<Sprite>> addTexts(Node& background, Node& button, const SlotsFreeSpinPage& page,
                                  const PagePositions& places);
// Lets the page burst if it `pops`, then calls `done`, which must close it.
void closePage(Node& background, const SlotsFreeSpinPage& page, std::function<void()> done);

}  // namespace SlotsFreeSpinPageParts
}  // namespace slots
