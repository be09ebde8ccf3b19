#pragma once

#include <optional>
#include <string>
#include <utility>
#include <vector>

#include "Common/Prelude.h"
#include "Slots/App/Controller/SlotsMachineConfig.h"

namespace slots {

// What the pages that open and close free spins and bonus games are built from.
namespace SlotsFreeSpinPageParts {

// The room's own number font, else the common one.
std::string numberFont();
Ref<BitmapLabel> addNumber(Node& panel, const std::string& text);
// The same for what may have any length: it shrinks to the width of its panel, as the layout has it.
Ref<BitmapLabel> addChips(Node& panel, Chips chips);
// The page's background grows to its size as the page opens.
void openPage(Node& background);
// A number beats like a heart while its page waits.
void startBeating(Node& number);
// A button that swells and shrinks to be noticed, with its sound.
void startPulse(Node& button, std::function<void()> onTap);
// It dims and shines instead of pulsing.
void startDimming(Node& button);
// A text picture at an offset from the background's middle; without an offset there is none.
Ref<Sprite> addText(Node& background, const char* frame, std::optional<Point> offset);

// The texts of a free-spin page in the player's language, where the machine's file places them.
void addTexts(Node& background, Node& button, const SlotsFreeSpinPage& page, const PagePositions& places);
// Puts words and numbers side by side, the line's middle at x; each with what is drawn of it, as pictures
// have room for the longest language.
void layInRow(const std::vector<std::pair<Node*, Rect>>& parts, float x, float gap);
// Puts the number of spins right behind the words "Free spins played:", and the line below the middle of the
// sum.
void joinSpinsPlayed(Node& background, Node& number, const Node& sum);
// The tapped page goes as its machine wants it, then `done` runs.
void leavePage(Node& background, const SlotsFreeSpinPage& page, std::function<void()> done);

}  // namespace SlotsFreeSpinPageParts
}  // namespace slots
