#include "server/machine/ForcedOutcome.h"

#include <algorithm>
#include <map>

#include "server/machine/Reels.h"
#include "server/machine/WinSize.h"

namespace server {

namespace {

constexpr int MOST_TRIES = 300000;
constexpr int TRIES_BY_CHANCE = 200000;

bool plain(const Spin& spin) {
    return spin.freeSpins == 0 && !spin.bonusGame;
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
        {"none", [](const Spin& s, const Turn&) { return plain(s) && s.win == 0 && s.scatterWin == 0; }},
        {"jackpot", wholeLine},
        {"levelup", [](const Spin& s, const Turn&) { return plain(s); }},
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

// Calm machines win most in their free spins: their strips have no mega win without them. More than half of
// the cells become alike.
void makeLucky(std::vector<int>& grid, Random& random) {
    const int symbol = random.pick(grid);
    for (int& cell : grid) {
        if (random.chance(0.6)) cell = symbol;
    }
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

namespace {

void drawSpin(const Turn& turn, Spin& spin) {
    const MachineRules& rules = *turn.machine.rules;
    const bool search = turn.forced && turn.forced->fits;
    const bool canHelp = search && turn.forced->isBeyondStrips && !rules.showsStrips();
    Forced lucky;
    const Turn free{turn.machine, turn.stake, turn.series, turn.random};
    const Turn helped{turn.machine, turn.stake, turn.series, turn.random, &lucky};
    const Series before = search ? turn.series : Series();
    for (int tries = 0;; ++tries) {
        const bool isHelped = canHelp && tries >= TRIES_BY_CHANCE;
        if (isHelped) {
            drawGrid(free, lucky.grid);
            makeLucky(lucky.grid, turn.random);
        }
        spin.clear();
        rules.spin(isHelped ? helped : search ? free : turn, spin);
        if (!search || tries == MOST_TRIES || turn.forced->fits(spin, turn)) return;
        turn.series = before;
    }
}

bool isEmpty(const Spin& spin) {
    return spin.win + spin.scatterWin == 0 && spin.freeSpins == 0 && !spin.bonusGame;
}

bool playsAllLines(const Turn& turn) {
    return turn.stake.lines >= turn.machine.lineCounts.back();
}

// So often is a free spin that wins nothing drawn again. The last one wins for who has won nothing in the
// whole series; on few lines that win would be worth too much.
int chancesOf(const Turn& turn) {
    constexpr int LAST_CHANCES = 100;
    const bool isLastHope = turn.series.left == 0 && !turn.series.hasWon;
    return isLastHope && playsAllLines(turn) ? LAST_CHANCES : turn.machine.secondChances;
}

void keepLines(int lines, Spin& spin) {
    std::erase_if(spin.lines, [&](const LineWin& win) {
        if (win.line < lines) return false;
        spin.win -= win.payout;
        return true;
    });
}

}  // namespace

void playSpin(const Turn& turn, Spin& spin) {
    const bool isFree = turn.series.open && !turn.forced;
    const int chances = isFree ? chancesOf(turn) : 0;
    if (chances == 0) {
        drawSpin(turn, spin);
        if (turn.series.open && !isEmpty(spin)) turn.series.hasWon = true;
        return;
    }
    // All lines say whether it has won: who plays few of them gets no more second chances than others.
    Stake allLines = turn.stake;
    if (!playsAllLines(turn)) allLines.lines = turn.machine.lineCounts.back();
    const Turn whole{turn.machine, allLines, turn.series, turn.random};
    const Series before = turn.series;
    drawSpin(whole, spin);
    for (int again = 0; again < chances && isEmpty(spin); ++again) {
        turn.series = before;
        drawSpin(whole, spin);
    }
    if (!isEmpty(spin)) turn.series.hasWon = true;
    if (!playsAllLines(turn)) keepLines(turn.stake.lines, spin);
}

}  // namespace server
