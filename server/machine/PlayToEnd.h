#pragma once

#include "server/machine/MachineRules.h"

namespace server {

// What a spin has led to, played to its end.

// Which of the choices that a machine type offers somebody always makes, from 0; none = he leaves it to
// chance.
using Habit = std::optional<std::size_t>;

// The free spins that are left of a series, with the bonus games among them.
Chips playSeriesOut(const Machine& machine, Series& series, Random& random, Habit habit = {});

Chips playBonusGameOut(const Machine& machine, const Stake& stake, Random& random);

// A paid spin with all that follows from it.
Chips playSpinOut(const Machine& machine, const Stake& stake, Random& random);

}  // namespace server
