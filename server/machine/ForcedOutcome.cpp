#include "server/machine/ForcedOutcome.h"

#include <algorithm>
#include <map>

#include "server/machine/WinSize.h"

namespace server {

namespace {

bool plain(const Spin& spin) {
    return spin.freeSpins == 0 && !spin.bonusGame;
}

bool losing(const Spin& spin, const Turn&) {
    return plain(spin) && spin.win == 0 && spin.scatterWin == 0;
}

using Fits = std::function<bool(const Spin&, const Turn&)>;

Fits wins(WinSize size) {
    return [size](const Spin& s, const Turn& t) {
        return plain(s) && s.win > 0 && winSize(s.win, t.stake) == size;
    };
}

// One symbol from the first reel to the last.
bool wholeLine(const Spin& spin, const Turn& turn) {
    return plain(spin) && std::any_of(spin.lines.begin(), spin.lines.end(),
                                      [&](const LineWin& w) { return w.run == turn.machine.columns; });
}

const std::map<std::string, Fits>& presets() {
    static const std::map<std::string, Fits> table = {
        {"bonus", [](const Spin& s, const Turn&) { return s.bonusGame; }},
        {"freespin", [](const Spin& s, const Turn&) { return s.freeSpins > 0; }},
        {"feature", [](const Spin& s, const Turn& t) { return t.machine.rules->showsFeature(s); }},
        {"five", wholeLine},
        {"big", wins(WinSize::Big)},
        {"mega", wins(WinSize::Mega)},
        {"win", wins(WinSize::Plain)},
        {"none", losing},
        {"jackpot", wholeLine},
        {"levelup", losing},
    };
    return table;
}

// The lists that the test scenes and the bottom bar send.
const std::map<std::vector<std::string>, std::string>& numberPresets() {
    static const std::map<std::vector<std::string>, std::string> table = {
        {{"3", "3", "7", "3", "3"}, "bonus"},        {{"1", "9", "6", "8", "1"}, "freespin"},
        {{"30", "30", "30", "30", "30"}, "five"},    {{"15", "15", "15", "15", "15"}, "big"},
        {{"0", "0", "0", "12", "12"}, "mega"},       {{"0", "0", "0", "0", "0"}, "none"},
        {{"50", "50", "50", "50", "50"}, "jackpot"}, {{"60", "60", "60", "60", "60"}, "levelup"},
        {{"70", "70", "70", "70", "70"}, "feature"},
    };
    return table;
}

Forced preset(const std::string& name) {
    Forced forced;
    forced.name = name;
    forced.fits = presets().at(name);
    forced.isBeyondStrips = name == "big" || name == "mega";
    forced.jackpot = name == "jackpot";
    forced.levelUp = name == "levelup";
    return forced;
}

std::optional<std::vector<int>> readSymbols(const std::vector<std::string>& test, int below) {
    std::vector<int> numbers;
    for (const std::string& text : test) {
        if (text.empty() || text.size() > 4 || text.find_first_not_of("0123456789") != std::string::npos)
            return std::nullopt;
        numbers.push_back(std::stoi(text));
        if (numbers.back() >= below) return std::nullopt;
    }
    return numbers;
}

}  // namespace

std::vector<std::string> presetNames() {
    std::vector<std::string> names;
    for (const auto& [name, fits] : presets()) names.push_back(name);
    return names;
}

std::optional<Forced> readForced(const std::vector<std::string>& test, const Machine& machine) {
    if (test.size() == 1 && presets().contains(test[0])) return preset(test[0]);
    if (auto known = numberPresets().find(test); known != numberPresets().end()) return preset(known->second);

    Forced forced;
    const bool isGrid = static_cast<int>(test.size()) == machine.columns * machine.rows;
    if (isGrid && !machine.rules->showsStrips()) {
        auto grid = readSymbols(test, machine.symbols);
        if (!grid) return std::nullopt;
        forced.grid = *grid;
        return forced;
    }
    if (static_cast<int>(test.size()) == machine.columns) {
        auto stops = readSymbols(test, 10000);
        if (!stops) return std::nullopt;
        forced.stops = *stops;
        return forced;
    }
    return std::nullopt;
}

}  // namespace server
