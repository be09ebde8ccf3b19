#pragma once

#include "Common/Prelude.h"

namespace slots {

// How the machine's hero and the light behind it move on the pages that celebrate a win.
namespace SlotsPartyMotions {

// Jumps up from below its place, then breathes and sways for as long as the page is open.
void enterHero(Node& hero, double delay = 0);
// Leaps for joy, then goes on as before.
void cheer(Node& hero);
// Rays that open and turn slowly.
void openRays(Node& rays, double delay = 0);
// Swells and shrinks a little, without end.
void pulse(Node& node, float by, double seconds);

}  // namespace SlotsPartyMotions
}  // namespace slots
