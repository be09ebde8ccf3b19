#pragma once

#include "server/machine/Machine.h"

// What a machine shall give back. Calm machines hit more often, wild ones seldom and much.
struct TuningTarget {
    double total = 0.945;
    double hits = 0.33;
    double spinsPerSeries = 85;

    // As the machine is, as far as that is in measure; only the return is put right.
    static TuningTarget of(const server::Machine& machine);
};

// Exchanges symbols on the strips until the machine gives back what it shall: first scatters, so that free
// spins come as often as they shall, then the others. The pay table stays as it is, and every reel keeps the
// symbols that it has.
void tuneStrips(server::Machine& machine, const TuningTarget& target);
