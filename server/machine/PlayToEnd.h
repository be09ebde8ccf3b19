#pragma once

#include "server/machine/MachineRules.h"

namespace server {

// What a spin has led to, played to its end.

// Which of the choices that a machine type offers somebody always makes, from 0; none = he leaves it to
// chance.
using FixedChoice = std::optional<std::size_t>;

// The free spins that are left of a series, with the bonus games among them.
Chips playSeriesToEnd(const Machine& machine, FreeSpinSeries& series, Random& random,
                      FixedChoice choice = {});

Chips playBonusGameToEnd(const Machine& machine, const Bet& bet, Random& random);

// A paid spin with all that follows from it.
Chips playSpinToEnd(const Machine& machine, const Bet& bet, Random& random);

}  // namespace server
