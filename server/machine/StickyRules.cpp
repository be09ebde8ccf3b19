#include <algorithm>

#include "server/machine/MachineRules.h"
#include "server/machine/Reels.h"

namespace server {

namespace {

// Wilds of free spins stay where they have landed. `Series::memory` holds their cells.
class StickyRules : public MachineRules {
  public:
    std::string check(const Machine& machine) const override;
    bool showsStrips() const override { return true; }
    void spin(const Turn& turn, Spin& spin) const override;
    WaitingSeries comeBack(const Machine&, Series& series, Random&) const override {
        return {series.left, 0, series.memory};  // the client pins them again
    }
    bool accepts(const Machine& machine, const std::vector<int>& memory) const override;
};

const bool entered = MachineTypes::all().add<StickyRules>(2);

std::string StickyRules::check(const Machine& machine) const {
    // The client counts one scatter a reel, from the first on.
    if (!holdsScattersOn(machine, 0, SCATTERS_FOR_SERIES - 1))
        return "scatters belong on the first three reels, on each of them";
    return MachineRules::check(machine);
}

void pinWilds(const Machine& machine, std::vector<int>& grid, std::vector<int>& pins) {
    for (const int cell : pins) grid[static_cast<std::size_t>(cell)] = machine.wild;
    pins.clear();
    for (std::size_t cell = 0; cell < grid.size(); ++cell)
        if (grid[cell] == machine.wild) pins.push_back(static_cast<int>(cell));
}

void StickyRules::spin(const Turn& turn, Spin& spin) const {
    const Machine& machine = turn.machine;
    thread_local std::vector<int> grid;
    drawStops(turn, machine.strips, spin.reels);
    showStrips(machine.strips, spin.reels, machine.rows, grid);
    // A scatter below a pinned wild counts: the reels go on turning behind it.
    winSeries(turn, grid, spin);
    if (turn.series.open) {
        pinWilds(machine, grid, turn.series.memory);
        spin.featureStrips = turn.series.memory;  // for clients that have missed an answer
    }
    payLines(turn, grid, spin);
}

bool StickyRules::accepts(const Machine& machine, const std::vector<int>& memory) const {
    return std::all_of(memory.begin(), memory.end(),
                       [&](int cell) { return cell >= 0 && cell < machine.columns * machine.rows; });
}

}  // namespace

}  // namespace server
