#include "server/machine/Jackpot.h"

#include <algorithm>

#include "server/machine/ForcedOutcome.h"
#include "server/machine/PlaySpin.h"
#include "server/machine/ThemeWorlds.h"

namespace server {

namespace {

// Least total stakes that may win the jackpots of a machine, lowest jackpot first.
std::vector<Chips> leastStakes(const Machine& machine, const Stake& stake, int playerLevel) {
    if (!stake.theme) return machine.jackpotMinBets;
    const auto& bets = machine.themeWorlds->bets(playerLevel);
    const auto count = std::min(machine.jackpotStarts.size(), bets.size());
    std::vector<Chips> least(bets.end() - static_cast<long>(count), bets.end());
    for (Chips& total : least) total *= stake.multiple;
    return least;
}

bool playFor(Chips jackpot, double share, const Turn& turn, Spin& spin) {
    const bool isForced = turn.forced && turn.forced->jackpot;
    const auto value = static_cast<double>(jackpot);
    if (!isForced && !turn.random.chance(share * static_cast<double>(turn.stake.total) / value)) return false;

    const auto wholeLine = readForced({"jackpot"}, turn.machine);
    const Series before = turn.series;
    playSpin({turn.machine, turn.stake, turn.series, turn.random, &*wholeLine}, spin);
    // The line pays too, at high stakes more than the jackpot: the two come as much more seldom.
    if (isForced || turn.random.chance(value / (value + static_cast<double>(spin.win)))) return true;
    turn.series = before;
    return false;
}

}  // namespace

std::optional<std::size_t> playForJackpots(const Turn& turn, int playerLevel,
                                           const std::vector<Chips>& values, Spin& spin) {
    const bool isOrdered = turn.forced && !turn.forced->jackpot;
    if (!values.empty() && !isOrdered) {
        const auto least = leastStakes(turn.machine, turn.stake, playerLevel);
        const double share = JACKPOT_RETURN / static_cast<double>(values.size());
        for (std::size_t i = std::min(values.size(), least.size()); i-- > 0;)
            if (turn.stake.total >= least[i] && playFor(values[i], share, turn, spin)) return i;
    }
    playSpin(turn, spin);
    return std::nullopt;
}

}  // namespace server
