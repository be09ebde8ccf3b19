#pragma once

#include "server/machine/MachineRules.h"

namespace server {

// Plays one spin. For a forced outcome that only describes the result, repeats the spin until it matches, up
// to a limit.
void playSpin(const SpinContext& context, Spin& spin);

// Opens the free-spin series that the spin `opening` has won.
void openSeries(const Machine& machine, const Bet& bet, const Spin& opening, FreeSpinSeries& series);

// Plays the next free spin of a series and updates the series.
void playFreeSpin(const Machine& machine, FreeSpinSeries& series, Random& random, const ForcedOutcome* forced,
                  Spin& spin);

}  // namespace server
