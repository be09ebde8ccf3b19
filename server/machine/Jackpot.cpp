#include "server/machine/Jackpot.h"

#include <algorithm>

#include "server/machine/ForcedOutcome.h"
#include "server/machine/PlaySpin.h"
#include "server/machine/ThemeWorlds.h"

namespace server {

namespace {

// Returns the smallest total bets that can win the machine's jackpots, lowest jackpot first.
std::vector<Chips> minTotalBets(const Machine& machine, const Bet& bet, int playerLevel) {
    if (!bet.isThemed) return machine.jackpotMinBets;
    const auto& bets = machine.themeWorlds->bets(playerLevel);
    const auto count = std::min(machine.jackpotStarts.size(), bets.size());
    std::vector<Chips> minBets(bets.end() - static_cast<long>(count), bets.end());
    for (Chips& total : minBets) total *= bet.multiple;
    return minBets;
}

bool tryJackpot(Chips jackpot, double share, const SpinContext& context, Spin& spin) {
    const bool isForced = context.forced && context.forced->jackpot;
    const auto value = static_cast<double>(jackpot);
    if (!isForced && !context.random.chance(share * static_cast<double>(context.bet.total) / value))
        return false;

    const auto wholeLine = parseForcedOutcome({"jackpot"}, context.machine);
    const FreeSpinSeries before = context.series;
    playSpin({context.machine, context.bet, context.series, context.random, &*wholeLine}, spin);
    // Draws a second time whether the jackpot is won. The line that comes with it pays as well, at high bets
    // perhaps more than the jackpot, and this draw keeps the total within `share`.
    if (isForced || context.random.chance(value / (value + static_cast<double>(spin.win)))) return true;
    context.series = before;
    return false;
}

}  // namespace

std::optional<std::size_t> playSpinWithJackpots(const SpinContext& context, int playerLevel,
                                                const std::vector<Chips>& values, Spin& spin) {
    const bool isForcedToOther = context.forced && !context.forced->jackpot;
    if (!values.empty() && !isForcedToOther) {
        const auto minBets = minTotalBets(context.machine, context.bet, playerLevel);
        const double share = JACKPOT_RTP / static_cast<double>(values.size());
        for (std::size_t i = std::min(values.size(), minBets.size()); i-- > 0;)
            if (context.bet.total >= minBets[i] && tryJackpot(values[i], share, context, spin)) return i;
    }
    playSpin(context, spin);
    return std::nullopt;
}

}  // namespace server
