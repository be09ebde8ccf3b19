#pragma once

#include "server/machine/MachineRules.h"

namespace server {

// Plays one spin; a forced outcome that can only be found by trying is tried for.
void playSpin(const SpinContext& context, Spin& spin);

// The series that `opening` has won. `series` is what it was played in.
void openSeries(const Machine& machine, const Bet& bet, const Spin& opening, FreeSpinSeries& series);

// The next free spin of a series, counted off, played and booked.
void playFreeSpin(const Machine& machine, FreeSpinSeries& series, Random& random, const ForcedOutcome* forced,
                  Spin& spin);

}  // namespace server
