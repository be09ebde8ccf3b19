#pragma once

#include "server/machine/Machine.h"

// Target values for a machine. Machines with high volatility have fewer hits and larger wins.
struct TuningTarget {
    double total = 0.945;
    double hits = 0.33;
    double spinsPerSeries = 85;

    // Returns the standard target, but keeps the machine's own share of winning spins within limits, and
    // leaves a part of the total for its jackpots.
    static TuningTarget of(const server::Machine& machine);
};

// Replaces symbols on the strips to bring the machine close to its target: first scatters for the frequency
// of free spins, then the others. The pay table doesn't change, and no symbol disappears from a reel.
void tuneStrips(server::Machine& machine, const TuningTarget& target);
