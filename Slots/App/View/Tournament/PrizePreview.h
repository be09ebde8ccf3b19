#pragma once

#include <vector>

#include "Common/Prelude.h"

namespace slots {

struct SlotsTournamentLevelInfo;
struct TournamentMachine;

// What a race promises while it can still be entered. The server pays; it has sent cost, fee and shares, and
// these are shared out here as RaceType::prizes does it.
struct PreviewedPrize {
    int rank;
    Chips chips;
};

// All that can be won when every seat is taken.
double prizePool(const TournamentMachine& machine, int players);
std::vector<PreviewedPrize> previewPrizes(const TournamentMachine& machine,
                                          const SlotsTournamentLevelInfo& race);

}  // namespace slots
