#pragma once

#include <vector>

#include "Common/Prelude.h"

namespace slots {

struct SlotsTournamentLevelInfo;
struct TournamentMachine;

// Prize shown before a tournament begins. The server sends cost, fee and shares and pays the prizes; the
// preview computes them in the same way as TournamentType::prizes.
struct PreviewedPrize {
    int rank;
    Chips chips;
};

// Returns the prize pool with all seats taken.
double prizePool(const TournamentMachine& machine, int players);
std::vector<PreviewedPrize> previewPrizes(const TournamentMachine& machine,
                                          const SlotsTournamentLevelInfo& race);

}  // namespace slots
