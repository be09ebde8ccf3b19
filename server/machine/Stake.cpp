/*
 * Turns the bet parameters of a request into a checked stake, or refuses them. readStake settles
 * the multiple and the credits first, then tests the amount against what is on offer: by the
 * player's level in the theme edition, by the machine otherwise. jackpotMinimums draws on the same
 * level table, and the JSON methods store a stake and read it back.
 */
#include "server/machine/Stake.h"

#include <algorithm>

#include "server/machine/MachineRules.h"
#include "server/store/Saved.h"

namespace server {

namespace {

struct Band {
    int belowLevel;
    std::vector<Chips> bets;  // total stakes
};

// Stakes of the theme edition grow with the player's level.
const std::vector<Chips>& themeBets(int level) {
    static const std::vector<Band> bands = {
        {20, {250, 500, 750, 1000, 1250}},
        {40, {500, 1000, 1500, 2000, 2500, 5000, 7500, 10000}},
        {60, {1000, 2000, 3000, 4000, 5000, 10000, 15000, 20000}},
        {80, {2500, 5000, 7500, 10000, 12500, 25000, 37500, 50000}},
        {100, {5000, 10000, 15000, 20000, 25000, 50000, 75000, 100000}},
    };
    static const std::vector<Chips> top = {10000, 20000, 30000, 40000, 50000, 80000, 100000, 150000};
    // The bands must stay in ascending order, since the first one above the level wins: level 20
    // fails 20 < 20 and gets the next band, and from level 100 on the top list applies.
    auto band = std::find_if(bands.begin(), bands.end(), [&](const Band& b) { return level < b.belowLevel; });
    return band == bands.end() ? top : band->bets;
}

int themeMultiple(int level) {
    // Gives 20 for levels 40 to 59, 50 for 60 to 209, and otherwise -1, which no request matches
    // because readStake refuses multiples below 1.
    return level < 40 || level > 209 ? -1 : level < 60 ? 20 : 50;
}

bool holds(const std::vector<Chips>& options, Chips value) {
    return std::find(options.begin(), options.end(), value) != options.end();
}

bool multipleAllowed(int multiple, const Machine& machine, int level, bool theme) {
    if (multiple == 1) return true;
    if (theme) return multiple == themeMultiple(level);
    return multiple == machine.multipleValue && machine.multipleUnlockLevel >= 0 &&
           level >= machine.multipleUnlockLevel;
}

constexpr Chips LARGEST_BET = 1'000'000'000;
constexpr int MOST_LINES = 1'000;
constexpr int MOST_MULTIPLE = 100;

Chips themeTotal(const Stake& stake, Chips remainder, Chips credits) {
    // A total below one chip a line travels in the remainder alone.
    return remainder >= credits ? remainder : stake.bet * credits + remainder;
}

}  // namespace

std::optional<Stake> readStake(const Parameters& parameters, const Machine& machine, int level,
                               int betRatio) {
    auto multiple = parameters.number("hm", 1);
    auto lines = parameters.number("l", 0);
    Stake stake;
    stake.bet = parameters.number("b", 0);
    stake.theme = parameters.has("ct");
    // The ranges are checked before the casts to int, which could turn an oversized number into an
    // acceptable one.
    if (stake.bet < 1 || stake.bet > LARGEST_BET || multiple < 1 || multiple > MOST_MULTIPLE)
        return std::nullopt;
    stake.multiple = static_cast<int>(multiple);
    if (!multipleAllowed(stake.multiple, machine, level, stake.theme)) return std::nullopt;
    if (lines < 1 || lines > MOST_LINES) return std::nullopt;
    stake.lines = static_cast<int>(lines);
    const Chips credits = machine.rules->credits(machine, stake.lines);
    // Rules can refuse a number of lines by returning 0, as TownRules does for reels not on offer.
    if (credits <= 0) return std::nullopt;

    if (stake.theme) {
        auto remainder = parameters.number("eb", 0);
        if (remainder < 0 || remainder > LARGEST_BET) return std::nullopt;
        stake.total = themeTotal(stake, remainder, credits);
        // Division rounds down, so the test for a remainder comes first: with multiple 20, a total
        // of 20010 would otherwise pass as 1000.
        if (stake.total % stake.multiple != 0 || !holds(themeBets(level), stake.total / stake.multiple))
            return std::nullopt;
        return stake;
    }
    // The bet arrives already multiplied: with a betRatio of 2 and a multiple of 10, a bet of 200
    // stands for the option 10.
    Chips ratio = static_cast<Chips>(betRatio) * stake.multiple;
    if (stake.bet % ratio != 0 || !holds(machine.betOptions, stake.bet / ratio)) return std::nullopt;
    stake.total = stake.bet * credits;
    return stake;
}

std::vector<Chips> jackpotMinimums(const Machine& machine, const Stake& stake, int level) {
    if (!stake.theme) return machine.jackpotMinBets;
    const auto& bets = themeBets(level);
    // Takes the highest bets, one per jackpot, but no more than the list has. Three jackpots at
    // level 45 with multiple 20 turn 10000, 15000 and 20000 into 200000, 300000 and 400000.
    auto count = std::min(machine.jackpotStarts.size(), bets.size());
    std::vector<Chips> minimums(bets.end() - static_cast<long>(count), bets.end());
    for (Chips& minimum : minimums) minimum *= stake.multiple;
    return minimums;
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
