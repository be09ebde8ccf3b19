#include "tools/machinecheck/MeasuredBets.h"

#include <algorithm>
#include <optional>

#include "server/machine/MachineRules.h"
#include "server/machine/ThemeWorlds.h"

using namespace server;

namespace {

// Returns the lowest total bet on all lines in a lobby that contributes to the machine's personal prize.
// Returns nothing if every bet does, or if the machine has no such prize.
std::optional<Bet> minBetForPrize(const Machine& machine) {
    if (!machine.prize || machine.jackpotMinBets.empty()) return std::nullopt;
    Bet bet = minBet(machine, machine.lineCounts.back());
    for (const Chips lineBet : machine.betOptions) {
        if (bet.total >= machine.jackpotMinBets.front()) break;
        bet.total = bet.total / bet.lineBet * lineBet;
        bet.lineBet = lineBet;
    }
    return bet;
}

}  // namespace

std::vector<MeasuredBet> highestBets(const Machine& machine) {
    const ThemeWorlds& worlds = *machine.themeWorlds;
    const int level = worlds.maxHighRollerLevel();
    const int lines = machine.lineCounts.back();
    const Chips credits = machine.rules->credits(machine, lines);
    const auto makeBet = [&](Chips total, int multiple, bool isThemed) {
        total *= std::max(multiple, 1);  // -1 = no high-roller multiple
        return MeasuredBet{{total / credits, lines, std::max(multiple, 1), total, isThemed}, level};
    };
    const Chips highest = machine.betOptions.back() * credits * betRatio(level);
    return {makeBet(highest, machine.multipleValue, false),
            makeBet(worlds.bets(level).back(), worlds.multiple(level), true)};
}

std::vector<MeasuredBet> betsToMeasure(const Machine& machine) {
    const int minLines = machine.lineCounts.front(), all = machine.lineCounts.back();
    std::vector<MeasuredBet> bets{{minBet(machine, all)}};
    if (!machine.jackpotStarts.empty())
        for (const auto& bet : highestBets(machine)) bets.push_back(bet);
    for (const int lines : machine.lineCounts) {
        const bool hasOwnPrice = machine.rules->credits(machine, lines) != lines;
        if (lines < all && (lines == minLines || hasOwnPrice)) bets.push_back({minBet(machine, lines)});
    }
    // The spin command names the bonus bet by a line count one above the highest.
    if (const int bonusBetLines = all + 1; machine.rules->credits(machine, bonusBetLines) > 0)
        bets.push_back({minBet(machine, bonusBetLines)});
    if (const auto bet = minBetForPrize(machine)) bets.push_back({*bet});
    return bets;
}
