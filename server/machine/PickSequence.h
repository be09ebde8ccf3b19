#pragma once

#include <vector>

#include "server/Random.h"

namespace server {

// The game in which the player wins free spins by opening some of twelve buttons. Holds the number of picks,
// the additional picks for each 0, and then the free spins that the buttons show, in the order of opening.
// Which buttons the player opens does not matter.
using PickSequence = std::vector<int>;

PickSequence drawPicks(Random& random);

// Returns a game that ends with exactly this number, for a player who returns to the rest of their free
// spins.
PickSequence createPicksFor(int freeSpins, Random& random);

int countPickedSpins(const PickSequence& sequence);

// Whether the sequence has the form of those from drawPicks(); saved games may be edited.
bool isPickSequence(const PickSequence& sequence);

}  // namespace server
