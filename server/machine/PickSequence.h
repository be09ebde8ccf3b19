#pragma once

#include <vector>

#include "server/Random.h"

namespace server {

// The game in which a player wins his free spins by opening some of twelve buttons: how many he may open, how
// many more a 0 brings, then what the buttons show in the order in which they are opened: 1 to 5 free spins,
// or 0. The same list in any order of buttons gives the same number of free spins.
using PickSequence = std::vector<int>;

PickSequence drawPicks(Random& random);

// A game that ends with exactly this number, for a player who comes back to what is left of his free spins.
PickSequence createPicksFor(int freeSpins, Random& random);

int countPickedSpins(const PickSequence& sequence);

// Whether `drawPicks` could have drawn it.
bool isPickSequence(const PickSequence& sequence);

}  // namespace server
