/*
 * Turns the text of a forced outcome into a ForcedOutcome, which holds either a filter that a spin
 * must match, a whole grid, or one stop per reel. Presets have a name and mostly also a list of
 * numbers that leads to the same name, so both spellings end in one table of filters. Input that
 * fits no form gives an empty result instead of an exception.
 */
#include "server/machine/ForcedOutcome.h"

#include <algorithm>
#include <map>

#include "server/machine/WinSize.h"

namespace server {

namespace {

// The filters for losses, win sizes and full lines use this, so that a forced win or loss does not
// also start free spins or a bonus game.
bool hasNoFeature(const Spin& spin) {
    return spin.freeSpins == 0 && !spin.bonusGame;
}

bool isLoss(const Spin& spin, const SpinContext&) {
    return hasNoFeature(spin) && spin.win == 0 && spin.scatterWin == 0;
}

using OutcomeFilter = std::function<bool(const Spin&, const SpinContext&)>;

// Looks at spin.win alone, so a scatter win neither satisfies the filter nor changes the size. The
// size is captured by value because the filter outlives this call.
OutcomeFilter winsOfSize(WinSize size) {
    return [size](const Spin& s, const SpinContext& t) {
        return hasNoFeature(s) && s.win > 0 && winSize(s.win, t.bet) == size;
    };
}

// Whether a line wins on all reels, without free spins or a bonus game.
bool hasFullLine(const Spin& spin, const SpinContext& context) {
    return hasNoFeature(spin) && std::any_of(spin.lines.begin(), spin.lines.end(), [&](const LineWin& w) {
               return w.run == context.machine.columns;
           });
}

// The table is built at the first call and then shared. Some names share a filter: "jackpot" with
// "five", and "levelup" with "none"; preset tells them apart by flags. tryJackpot relies on the
// name "jackpot" being here, since it uses the parsed result without a test.
const std::map<std::string, OutcomeFilter>& presets() {
    static const std::map<std::string, OutcomeFilter> table = {
        {"bonus", [](const Spin& s, const SpinContext&) { return s.bonusGame; }},
        {"freespin", [](const Spin& s, const SpinContext&) { return s.freeSpins > 0; }},
        {"feature", [](const Spin& s, const SpinContext& t) { return t.machine.rules->isFeatureSpin(s); }},
        {"five", hasFullLine},
        {"big", winsOfSize(WinSize::Big)},
        {"mega", winsOfSize(WinSize::Mega)},
        {"win", winsOfSize(WinSize::Plain)},
        {"none", isLoss},
        {"jackpot", hasFullLine},
        {"levelup", isLoss},
    };
    return table;
}

// Presets as lists of numbers, as the test scenes and the bottom bar send them.
const std::map<std::vector<std::string>, std::string>& numberPresets() {
    // Lists are compared as text, so "03" does not match "3". Each name on the right must exist in
    // presets, or the lookup in preset throws.
    static const std::map<std::vector<std::string>, std::string> table = {
        {{"3", "3", "7", "3", "3"}, "bonus"},        {{"1", "9", "6", "8", "1"}, "freespin"},
        {{"30", "30", "30", "30", "30"}, "five"},    {{"15", "15", "15", "15", "15"}, "big"},
        {{"0", "0", "0", "12", "12"}, "mega"},       {{"0", "0", "0", "0", "0"}, "none"},
        {{"50", "50", "50", "50", "50"}, "jackpot"}, {{"60", "60", "60", "60", "60"}, "levelup"},
        {{"70", "70", "70", "70", "70"}, "feature"},
    };
    return table;
}

// The name must be a key of presets; at() throws for others.
ForcedOutcome preset(const std::string& name) {
    ForcedOutcome forced;
    forced.name = name;
    forced.matches = presets().at(name);
    forced.allowsOtherGrids = name == "big" || name == "mega";
    forced.jackpot = name == "jackpot";
    forced.levelUp = name == "levelup";
    return forced;
}

// Accepts all numbers or none: a single bad entry makes the whole result empty. Valid numbers are
// from 0 to below - 1.
std::optional<std::vector<int>> readNumbers(const std::vector<std::string>& outcome, int below) {
    std::vector<int> numbers;
    for (const std::string& text : outcome) {
        // Allowing only digits excludes signs, and four of them at most keep std::stoi from
        // overflowing.
        if (text.empty() || text.size() > 4 || text.find_first_not_of("0123456789") != std::string::npos)
            return std::nullopt;
        numbers.push_back(std::stoi(text));
        if (numbers.back() >= below) return std::nullopt;
    }
    return numbers;
}

}  // namespace

// The names come in alphabetical order, because the table is a std::map.
std::vector<std::string> presetNames() {
    std::vector<std::string> names;
    for (const auto& [name, filter] : presets()) names.push_back(name);
    return names;
}

std::optional<ForcedOutcome> parseForcedOutcome(const std::vector<std::string>& outcome,
                                                const Machine& machine) {
    if (outcome.size() == 1 && presets().contains(outcome[0])) return preset(outcome[0]);
    // Must come before the stops: on five reels, five times "0" has the right length for stops
    // too, but means the preset "none".
    if (auto known = numberPresets().find(outcome); known != numberPresets().end())
        return preset(known->second);

    ForcedOutcome forced;
    const bool isGrid = static_cast<int>(outcome.size()) == machine.columns * machine.rows;
    // Rules that use reel stops can't take a grid of symbols, so for them such a list can only
    // count as stops, if its length fits.
    if (isGrid && !machine.rules->usesReelStops()) {
        auto grid = readNumbers(outcome, machine.symbolCount);
        if (!grid) return std::nullopt;
        forced.grid = *grid;
        return forced;
    }
    if (static_cast<int>(outcome.size()) == machine.columns) {
        // Four digits give 9999 at most, so this limit excludes nothing that readNumbers would
        // otherwise accept. The length of the strips is not considered.
        auto stops = readNumbers(outcome, 10000);
        if (!stops) return std::nullopt;
        forced.stops = *stops;
        return forced;
    }
    return std::nullopt;
}

}  // namespace server
