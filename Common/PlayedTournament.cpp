#include "Common/PlayedTournament.h"

#include <algorithm>

namespace slots {

double PlayedTournament::jackpotDistance(Chips score) const {
    if (jackpotScore <= 0) return 100;
    const double used = static_cast<double>(score) * 100 / (2 * static_cast<double>(jackpotScore));
    return std::max(100 - used, 0.0);
}

Chips PlayedTournament::levelJackpot(int level) const {
    const bool isLevel = level >= 1 && level <= static_cast<int>(levelJackpots.size());
    return isLevel ? nth(levelJackpots, level) : 0;
}

}  // namespace slots
