#include "Common/CurrentTournament.h"

#include <algorithm>

namespace slots {

double CurrentTournament::getTournamentLevelJackpotProgress(Chips score) const {
    if (tournamentJackpotNeedScore <= 0) return 100;
    const double used =
        static_cast<double>(score) * 100 / (2 * static_cast<double>(tournamentJackpotNeedScore));
    return std::max(100 - used, 0.0);
}

Chips CurrentTournament::getTournamentLevelJackpotReward(int level) const {
    const bool isLevel = level >= 1 && level <= static_cast<int>(jackpotAwardList.size());
    return isLevel ? nth(jackpotAwardList, level) : 0;
}

}  // namespace slots
