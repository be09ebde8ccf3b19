#include <algorithm>
#include <utility>

#include "server/machine/MachineRules.h"
#include "server/machine/PickSequence.h"
#include "server/machine/Reels.h"

namespace server {

namespace {

constexpr int REELS = 3;
constexpr int ROWS = 3;

// The wild is a queen three cells tall. In free spins each queen doubles the lines that she is part of. The
// player picks the number of free spins from buttons, whose content is drawn when the spins are won.
//
// Sometimes queens fill all reels, which the strips alone would hardly ever show.
class RoseQueenRules : public MachineRules {
  public:
    void read(const MachineJson& machineFile) override;
    std::string check(const Machine& machine) const override;
    void spin(const SpinContext& context, Spin& spin) const override;
    void updateSeries(const Spin& spin, FreeSpinSeries& series) const override;
    PendingFreeSpins resumeSeries(const Machine&, FreeSpinSeries& series, Random& random) const override;
    bool isValidMemory(const Machine&, const std::vector<int>& memory) const override {
        return memory.empty() || isPickSequence(memory);
    }

  private:
    bool drawsAllWild(const SpinContext& context) const;

    int allWildOdds_ = 0;  // one spin in this many shows only wilds, 0 = never
};

const bool registered = MachineTypes::all().add<RoseQueenRules>(13);

// Whether all wilds on the strip, which is a ring, are in groups of three.
bool hasOnlyWholeQueens(const std::vector<int>& strip, int wild) {
    const auto start = std::find_if(strip.begin(), strip.end(), [&](int symbol) { return symbol != wild; });
    if (start == strip.end()) return false;
    std::vector<int> ring = strip;
    std::rotate(ring.begin(), ring.begin() + (start - strip.begin()), ring.end());
    ring.push_back(ring.front());
    int height = 0;
    for (const int symbol : ring) {
        if (symbol == wild) {
            ++height;
        } else if (std::exchange(height, 0) % ROWS != 0) {
            return false;
        }
    }
    return true;
}

void RoseQueenRules::read(const MachineJson& machineFile) {
    allWildOdds_ = machineFile.at("Server").value("courtOdds", 0);
}

std::string RoseQueenRules::check(const Machine& machine) const {
    if (machine.columns != REELS || machine.rows != ROWS)
        return "the machine needs three reels of three rows";
    for (const auto& strip : machine.strips)
        if (!hasOnlyWholeQueens(strip, machine.wild)) return "wilds must be in groups of three on each strip";
    return MachineRules::check(machine);
}

int queensInRun(const Machine& machine, const std::vector<int>& grid, const LineWin& win) {
    const auto& line = machine.lines[static_cast<std::size_t>(win.line)];
    int queens = 0;
    for (int column = 0; column < win.run; ++column) {
        const int cell = column + line[static_cast<std::size_t>(column)] * machine.columns;
        queens += grid[static_cast<std::size_t>(cell)] == machine.wild;
    }
    return queens;
}

void doubleLinesWithQueens(const SpinContext& context, const std::vector<int>& grid, Spin& spin) {
    for (LineWin& win : spin.lines) {
        const int queens = queensInRun(context.machine, grid, win);
        Chips payout = win.payout << queens;
        if (queens == win.run) {
            // Pays a line of only queens at least like the best symbol: one queen replaces it, and each
            // other queen doubles the win.
            const Chips highestPay = maxSymbolPay(context.machine, win.run) * context.bet.lineBet;
            payout = std::max(win.payout, highestPay << (queens - 1));
        }
        spin.win += payout - win.payout;
        win.payout = payout;
    }
}

// Remembers the picks, so that a player who returns before the first free spin gets the same game.
void RoseQueenRules::updateSeries(const Spin& spin, FreeSpinSeries& series) const {
    MachineRules::updateSeries(spin, series);
    if (!spin.featureStrips.empty()) series.memory = spin.featureStrips;
}

PendingFreeSpins RoseQueenRules::resumeSeries(const Machine&, FreeSpinSeries& series, Random& random) const {
    if (series.left == 0) return {};
    const bool isUntouched = series.left == countPickedSpins(series.memory);
    return {series.left, 0, isUntouched ? series.memory : createPicksFor(series.left, random)};
}

bool RoseQueenRules::drawsAllWild(const SpinContext& context) const {
    return !context.forced && allWildOdds_ > 0 && context.random.below(allWildOdds_) == 0;
}

void RoseQueenRules::spin(const SpinContext& context, Spin& spin) const {
    const Machine& machine = context.machine;
    drawGrid(context, spin.reels);
    if (drawsAllWild(context)) std::fill(spin.reels.begin(), spin.reels.end(), machine.wild);
    addLineWins(context, spin.reels, spin);
    if (context.series.open) doubleLinesWithQueens(context, spin.reels, spin);

    // Draws the pick game that decides the number of free spins, but only for a new series. Scatters within a
    // series win the number "freeSpins" of the machine file.
    if (!awardFreeSpins(context, spin.reels, spin) || context.series.open) return;
    spin.featureStrips = drawPicks(context.random);
    spin.freeSpins = countPickedSpins(spin.featureStrips);
}

}  // namespace

}  // namespace server
