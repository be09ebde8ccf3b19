#pragma once

#include "server/machine/MachineRules.h"

namespace server {

// What a spin has led to, played to its end.

// Which of the choices that a machine type offers somebody always makes, from 0; none = he leaves it to
// chance.
using Habit = std::optional<std::size_t>;

// The series that `opening` has won. `series` is what it was played in.
void openSeries(const Machine& machine, const Stake& stake, const Spin& opening, Series& series);

// The next free spin of a series, counted off, played and booked.
void playFreeSpin(const Machine& machine, Series& series, Random& random, const Forced* forced, Spin& spin);

// The free spins that are left of a series, with the bonus games among them.
Chips playSeriesOut(const Machine& machine, Series& series, Random& random, Habit habit = {});

Chips playBonusGameOut(const Machine& machine, const Stake& stake, Random& random);

// A paid spin with all that follows from it.
Chips playSpinOut(const Machine& machine, const Stake& stake, Random& random);

}  // namespace server
