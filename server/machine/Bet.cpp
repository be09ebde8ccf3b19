#include "server/machine/Bet.h"

#include <algorithm>

#include "server/machine/MachineRules.h"
#include "server/machine/ThemeWorlds.h"
#include "server/store/SavedValues.h"

namespace server {

namespace {

bool holds(const std::vector<Chips>& options, Chips value) {
    return std::find(options.begin(), options.end(), value) != options.end();
}

bool multipleAllowed(const Stake& stake, const Machine& machine, int level) {
    if (stake.multiple == 1) return true;
    if (stake.theme) return machine.themeWorlds && stake.multiple == machine.themeWorlds->multiple(level);
    return stake.multiple == machine.multipleValue && machine.multipleUnlockLevel >= 0 &&
           level >= machine.multipleUnlockLevel;
}

constexpr Chips LARGEST_BET = 1'000'000'000;
constexpr int MOST_LINES = 1'000;
constexpr int MOST_MULTIPLE = 100;

// In themed worlds the player's level decides the bets, and one bet is for all lines: what is left over when
// it is shared out comes as the remainder.
std::optional<Chips> themeTotal(const Stake& stake, Chips credits, const Parameters& parameters,
                                const Machine& machine, int level) {
    const auto channel = parameters.number("ct", 0);
    const auto remainder = parameters.number("eb", 0);
    if (!machine.themeWorlds || !machine.themeWorlds->isEdition(channel)) return std::nullopt;
    if (remainder < 0 || remainder >= credits) return std::nullopt;
    const Chips total = stake.bet * credits + remainder;
    const bool isOffered =
        total % stake.multiple == 0 && holds(machine.themeWorlds->bets(level), total / stake.multiple);
    return isOffered ? std::optional(total) : std::nullopt;
}

}  // namespace

std::optional<Stake> readStake(const Parameters& parameters, const Machine& machine, int level,
                               int betRatio) {
    auto multiple = parameters.number("hm", 1);
    auto lines = parameters.number("l", 0);
    Stake stake;
    stake.bet = parameters.number("b", 0);
    stake.theme = parameters.has("ct");
    if (stake.bet < 1 || stake.bet > LARGEST_BET || multiple < 1 || multiple > MOST_MULTIPLE)
        return std::nullopt;
    stake.multiple = static_cast<int>(multiple);
    if (!multipleAllowed(stake, machine, level)) return std::nullopt;
    if (lines < 1 || lines > MOST_LINES) return std::nullopt;
    stake.lines = static_cast<int>(lines);
    const Chips credits = machine.rules->credits(machine, stake.lines);
    if (credits <= 0) return std::nullopt;

    if (stake.theme) {
        const auto total = themeTotal(stake, credits, parameters, machine, level);
        if (!total) return std::nullopt;
        stake.total = *total;
        return stake;
    }
    Chips ratio = static_cast<Chips>(betRatio) * stake.multiple;
    if (stake.bet % ratio != 0 || !holds(machine.betOptions, stake.bet / ratio)) return std::nullopt;
    stake.total = stake.bet * credits;
    return stake;
}

int betRatio(int level) {
    return level < 20 ? 1 : level < 40 ? 2 : level < 60 ? 5 : 10;
}

Stake leastStake(const Machine& machine, int lines) {
    const Chips bet = machine.betOptions.empty() ? 1 : machine.betOptions.front();
    return {.bet = bet, .lines = lines, .total = bet * machine.rules->credits(machine, lines)};
}

Json Stake::toJson() const {
    return {{"bet", bet}, {"lines", lines}, {"multiple", multiple}, {"total", total}, {"theme", theme}};
}

Stake Stake::fromJson(const Json& json) {
    constexpr Chips LARGEST = 1'000'000'000'000;  // times the best payout it is still a number
    return {savedNumber(json, "bet", Chips{0}, LARGEST), savedNumber(json, "lines", 0, MOST_LINES),
            savedNumber(json, "multiple", 1, MOST_MULTIPLE), savedNumber(json, "total", Chips{0}, LARGEST),
            saved(json, "theme", false)};
}

}  // namespace server
