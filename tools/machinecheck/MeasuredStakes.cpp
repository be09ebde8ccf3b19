#include "tools/machinecheck/MeasuredStakes.h"

#include <algorithm>
#include <optional>

#include "server/machine/MachineRules.h"
#include "server/machine/ThemeWorlds.h"

using namespace server;

namespace {

// Returns the lowest total bet on all lines in a lobby that contributes to the machine's personal prize.
// Returns nothing if every bet does.
std::optional<Bet> minStakeForPrize(const Machine& machine) {
    if (!machine.prize || machine.jackpotMinBets.empty()) return std::nullopt;
    Bet stake = minBet(machine, machine.lineCounts.back());
    for (const Chips bet : machine.betOptions) {
        if (stake.total >= machine.jackpotMinBets.front()) break;
        stake.total = stake.total / stake.lineBet * bet;
        stake.lineBet = bet;
    }
    return stake;
}

}  // namespace

std::vector<MeasuredStake> maxStakes(const Machine& machine) {
    const ThemeWorlds& worlds = *machine.themeWorlds;
    const int level = worlds.maxHighRollerLevel();
    const int lines = machine.lineCounts.back();
    const Chips credits = machine.rules->credits(machine, lines);
    const auto offer = [&](Chips total, int multiple, bool theme) {
        total *= std::max(multiple, 1);  // -1 = no high-roller multiple
        return MeasuredStake{{total / credits, lines, std::max(multiple, 1), total, theme}, level};
    };
    const Chips highest = machine.betOptions.back() * credits * betRatio(level);
    return {offer(highest, machine.multipleValue, false),
            offer(worlds.bets(level).back(), worlds.multiple(level), true)};
}

std::vector<MeasuredStake> stakesToMeasure(const Machine& machine) {
    const int minLines = machine.lineCounts.front(), all = machine.lineCounts.back();
    std::vector<MeasuredStake> stakes{{minBet(machine, all)}};
    if (!machine.jackpotStarts.empty())
        for (const auto& offer : maxStakes(machine)) stakes.push_back(offer);
    for (const int lines : machine.lineCounts) {
        const bool hasOwnPrice = machine.rules->credits(machine, lines) != lines;
        if (lines < all && (lines == minLines || hasOwnPrice)) stakes.push_back({minBet(machine, lines)});
    }
    if (const int bonusBet = all + 1; machine.rules->credits(machine, bonusBet) > 0)
        stakes.push_back({minBet(machine, bonusBet)});
    if (const auto stake = minStakeForPrize(machine)) stakes.push_back({*stake});
    return stakes;
}
