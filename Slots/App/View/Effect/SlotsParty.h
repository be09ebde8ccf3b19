#pragma once

#include <optional>

#include "Common/Prelude.h"

namespace slots {

// What the pages that celebrate a win have of the machine: its hero, who lives as long as the page is open,
// and the light behind.
namespace SlotsParty {

// Puts them on the places that the layout has for them, "hero" and "rays", nothing without a machine's
// pictures; its "ground" fades in, and in the middle of "burst" coins fly up, if there are any. Returns the
// hero.
Ref<Sprite> dress(Node& layout, double delay = 0, bool hasCoins = true);
// The hero laughs while the win is counted.
void rejoice(Sprite& hero);
// On a beat: the hero goes over to his other pose, or to the one of that number. One who has a single pose
// opens his eyes wide for a moment, then he laughs.
void marvel(Sprite& hero, std::optional<std::size_t> pose = {});
// The hero leaps for joy, then goes on laughing. Meanwhile he may grow so many times as large.
void cheer(Sprite& hero, float growth = 1);
// It lights up once.
void flash(Sprite& word);
// Swells and shrinks a little, without end.
void pulse(Node& node, float by, double seconds);

}  // namespace SlotsParty
}  // namespace slots
