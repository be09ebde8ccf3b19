#pragma once

#include "server/machine/MachineRules.h"

namespace server {

// What a spin has led to, played to its end by somebody who leaves every choice to chance.

// The free spins that are left of a series, with the bonus games among them.
Chips playSeriesOut(const Machine& machine, Series& series, Random& random);

// Those that `opening` has won. `series` is what it was played in.
Chips playSeriesOut(const Machine& machine, const Stake& stake, const Spin& opening, Series series,
                    Random& random);

Chips playBonusGameOut(const Machine& machine, const Stake& stake, Random& random);

// A paid spin with all that follows from it.
Chips playSpinOut(const Machine& machine, const Stake& stake, Random& random);

}  // namespace server
