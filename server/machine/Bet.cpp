#include "server/machine/Bet.h"

#include <algorithm>

#include "server/machine/MachineRules.h"
#include "server/machine/ThemeWorlds.h"
#include "server/store/SavedValues.h"

namespace server {

namespace {

bool contains(const std::vector<Chips>& options, Chips value) {
    return std::find(options.begin(), options.end(), value) != options.end();
}

bool isMultipleAllowed(const Bet& bet, const Machine& machine, int level) {
    if (bet.multiple == 1) return true;
    if (bet.isThemed) return machine.themeWorlds && bet.multiple == machine.themeWorlds->multiple(level);
    return bet.multiple == machine.multipleValue && machine.multipleUnlockLevel >= 0 &&
           level >= machine.multipleUnlockLevel;
}

constexpr Chips MAX_LINE_BET = 1'000'000'000;
constexpr int MAX_LINES = 1'000;
constexpr int MAX_MULTIPLE = 100;

// In themed worlds the player's level determines the total bets. The client sends a bet per line and the
// remainder of the division.
std::optional<Chips> themedTotalBet(const Bet& bet, Chips credits, const Parameters& parameters,
                                    const Machine& machine, int level) {
    const auto channel = parameters.number("ct", 0);
    const auto remainder = parameters.number("eb", 0);
    if (!machine.themeWorlds || !machine.themeWorlds->isEdition(channel)) return std::nullopt;
    if (remainder < 0 || remainder >= credits) return std::nullopt;
    const Chips total = bet.lineBet * credits + remainder;
    const bool isOffered =
        total % bet.multiple == 0 && contains(machine.themeWorlds->bets(level), total / bet.multiple);
    return isOffered ? std::optional(total) : std::nullopt;
}

}  // namespace

std::optional<Bet> readBet(const Parameters& parameters, const Machine& machine, int level, int betRatio) {
    auto multiple = parameters.number("hm", 1);
    auto lines = parameters.number("l", 0);
    Bet bet;
    bet.lineBet = parameters.number("b", 0);
    bet.isThemed = parameters.has("ct");
    if (bet.lineBet < 1 || bet.lineBet > MAX_LINE_BET || multiple < 1 || multiple > MAX_MULTIPLE)
        return std::nullopt;
    bet.multiple = static_cast<int>(multiple);
    if (!isMultipleAllowed(bet, machine, level)) return std::nullopt;
    if (lines < 1 || lines > MAX_LINES) return std::nullopt;
    bet.lines = static_cast<int>(lines);
    const Chips credits = machine.rules->credits(machine, bet.lines);
    if (credits <= 0) return std::nullopt;

    if (bet.isThemed) {
        const auto total = themedTotalBet(bet, credits, parameters, machine, level);
        if (!total) return std::nullopt;
        bet.total = *total;
        return bet;
    }
    Chips ratio = static_cast<Chips>(betRatio) * bet.multiple;
    if (bet.lineBet % ratio != 0 || !contains(machine.betOptions, bet.lineBet / ratio)) return std::nullopt;
    bet.total = bet.lineBet * credits;
    return bet;
}

int betRatio(int level) {
    return level < 20 ? 1 : level < 40 ? 2 : level < 60 ? 5 : 10;
}

Bet minBet(const Machine& machine, int lines) {
    const Chips bet = machine.betOptions.empty() ? 1 : machine.betOptions.front();
    return {.lineBet = bet, .lines = lines, .total = bet * machine.rules->credits(machine, lines)};
}

Json Bet::toJson() const {
    return {
        {"bet", lineBet}, {"lines", lines}, {"multiple", multiple}, {"total", total}, {"theme", isThemed}};
}

Bet Bet::fromJson(const Json& json) {
    constexpr Chips MAX_SAVED_BET = 1'000'000'000'000;  // multiplied by the best payout, still within Chips
    return {savedNumber(json, "bet", Chips{0}, MAX_SAVED_BET), savedNumber(json, "lines", 0, MAX_LINES),
            savedNumber(json, "multiple", 1, MAX_MULTIPLE),
            savedNumber(json, "total", Chips{0}, MAX_SAVED_BET), saved(json, "theme", false)};
}

}  // namespace server
