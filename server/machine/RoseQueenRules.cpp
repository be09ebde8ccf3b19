#include <algorithm>
#include <utility>

#include "server/machine/MachineRules.h"
#include "server/machine/PickSequence.h"
#include "server/machine/Reels.h"

namespace server {

namespace {

constexpr int REELS = 3;
constexpr int ROWS = 3;

// The wild is a queen three cells tall. In free spins she doubles every line that she helps to win. How many
// free spins there are, the player picks; what lies where is settled when he wins them. Now and then she
// takes all reels at once: chance alone would bring that once in ten thousand spins.
class RoseQueenRules : public MachineRules {
  public:
    void read(const MachineJson& machineFile) override;
    std::string check(const Machine& machine) const override;
    void spin(const Turn& turn, Spin& spin) const override;
    void book(const Spin& spin, Series& series) const override;
    WaitingSeries comeBack(const Machine&, Series& series, Random& random) const override;
    bool accepts(const Machine&, const std::vector<int>& memory) const override {
        return memory.empty() || isPickSequence(memory);
    }

  private:
    bool holdsCourt(const Turn& turn) const;

    int courtOdds_ = 0;  // one spin in so many; 0 = never
};

const bool entered = MachineTypes::all().add<RoseQueenRules>(13);

// Whether wilds stand on the strip, which is a ring, only three by three.
bool holdsWholeQueens(const std::vector<int>& strip, int wild) {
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
    courtOdds_ = machineFile.at("Server").value("courtOdds", 0);
}

std::string RoseQueenRules::check(const Machine& machine) const {
    if (machine.columns != REELS || machine.rows != ROWS) return "a queen needs three reels of three rows";
    for (const auto& strip : machine.strips)
        if (!holdsWholeQueens(strip, machine.wild)) return "a queen is three cells tall";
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

void doubleQueensLines(const Turn& turn, const std::vector<int>& grid, Spin& spin) {
    for (LineWin& win : spin.lines) {
        const int queens = queensInRun(turn.machine, grid, win);
        Chips payout = win.payout << queens;
        if (queens == win.run) {
            // One of them may stand for the dearest symbol, which the others double.
            const Chips dearest = dearestPay(turn.machine, win.run) * turn.stake.bet;
            payout = std::max(win.payout, dearest << (queens - 1));
        }
        spin.win += payout - win.payout;
        win.payout = payout;
    }
}

// The picks are remembered: until the first free spin the player comes back to the game that he left.
void RoseQueenRules::book(const Spin& spin, Series& series) const {
    MachineRules::book(spin, series);
    if (!spin.featureStrips.empty()) series.memory = spin.featureStrips;
}

WaitingSeries RoseQueenRules::comeBack(const Machine&, Series& series, Random& random) const {
    if (series.left == 0) return {};
    const bool isUntouched = series.left == spinsOfPicks(series.memory);
    return {series.left, 0, isUntouched ? series.memory : picksFor(series.left, random)};
}

bool RoseQueenRules::holdsCourt(const Turn& turn) const {
    return !turn.forced && courtOdds_ > 0 && turn.random.below(courtOdds_) == 0;
}

void RoseQueenRules::spin(const Turn& turn, Spin& spin) const {
    const Machine& machine = turn.machine;
    drawGrid(turn, spin.reels);
    if (holdsCourt(turn)) std::fill(spin.reels.begin(), spin.reels.end(), machine.wild);
    payLines(turn, spin.reels, spin);
    if (turn.series.open) doubleQueensLines(turn, spin.reels, spin);

    // Inside a series scatters win the machine file's "freeSpins"; what opens one, the picks decide.
    if (!winSeries(turn, spin.reels, spin) || turn.series.open) return;
    spin.featureStrips = drawPicks(turn.random);
    spin.freeSpins = spinsOfPicks(spin.featureStrips);
}

}  // namespace

}  // namespace server
