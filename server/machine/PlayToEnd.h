#pragma once

#include "server/machine/MachineRules.h"

namespace server {

// Functions that play spins and games to their end, and return what these win.

// Index of the option that is always chosen; none = random choices.
using FixedChoice = std::optional<std::size_t>;

// Plays the rest of a free-spin series, including its bonus games.
Chips playSeriesToEnd(const Machine& machine, FreeSpinSeries& series, Random& random,
                      FixedChoice choice = {});

Chips playBonusGameToEnd(const Machine& machine, const Bet& bet, Random& random);

// Plays a paid spin, including its free spins and bonus games.
Chips playSpinToEnd(const Machine& machine, const Bet& bet, Random& random);

}  // namespace server
