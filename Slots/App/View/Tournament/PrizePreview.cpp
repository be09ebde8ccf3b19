/*
 * Computes the prizes shown before a tournament from its cost, fee, number of players and share
 * per prize.
 */
#include "Slots/App/View/Tournament/PrizePreview.h"

#include <cmath>

#include "Common/Messages.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsGameDataManager.h"
#include "Slots/App/SlotsConfig.h"

namespace slots {

double prizePool(const TournamentMachine& machine, int players) {
    // The fee is a fraction: 10 players at a cost of 100 with a fee of 0.1 give 900.
    return static_cast<double>(machine.raceCost) * players * (1 - gameData().tournamentFeePercent);
}

std::vector<PreviewedPrize> previewPrizes(const TournamentMachine& machine,
                                          const SlotsTournamentLevelInfo& race) {
    const int count = static_cast<int>(race.rankPercent.size());
    const double pool = prizePool(machine, race.playerCount);
    std::vector<PreviewedPrize> prizes;
    for (const double share : race.rankPercent) {
        const int index = static_cast<int>(prizes.size());
        // This type splits the prizes between the first and the last ranks. With 5 shares and 20
        // players, indexes 0 to 2 give ranks 1 to 3, and indexes 3 and 4 give 20 - 5 + 3 + 1 = 19
        // and 20.
        const bool isFromTheEnd =
            race.raceType == SLOTS_TOURNAMENT_TYPE_DURABLE_FL && index >= (count + 1) / 2;
        const int rank = isFromTheEnd ? race.playerCount - count + index + 1 : index + 1;
        // Rounds to the nearest chip, with halves going up.
        prizes.push_back({rank, static_cast<Chips>(std::floor(pool * share + 0.5))});
    }
    return prizes;
}

}  // namespace slots
