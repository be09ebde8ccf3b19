#include <algorithm>

#include "server/machine/MachineRules.h"
#include "server/machine/Reels.h"

namespace server {

namespace {

// Wilds stay in place during free spins. `FreeSpinSeries::memory` holds their cells.
class StickyRules : public MachineRules {
  public:
    std::string check(const Machine& machine) const override;
    bool usesReelStops() const override { return true; }
    void spin(const SpinContext& context, Spin& spin) const override;
    PendingFreeSpins resumeSeries(const Machine&, FreeSpinSeries& series, Random&) const override {
        return {series.left, 0, series.memory};  // with the cells of the wilds, which the client shows
    }
    bool isValidMemory(const Machine& machine, const std::vector<int>& memory) const override;
};

const bool registered = MachineTypes::all().add<StickyRules>(2);

std::string StickyRules::check(const Machine& machine) const {
    // Checks that exactly the first three reels have scatters, as the client relies on it when it slows reels
    // down.
    if (!hasScattersOnlyOn(machine, 0, MIN_SCATTERS_FOR_FREE_SPINS - 1))
        return "all of the first three reels need scatters, and no other reel may have any";
    return MachineRules::check(machine);
}

void pinWilds(const Machine& machine, std::vector<int>& grid, std::vector<int>& pins) {
    for (const int cell : pins) grid[static_cast<std::size_t>(cell)] = machine.wild;
    pins.clear();
    for (std::size_t cell = 0; cell < grid.size(); ++cell)
        if (grid[cell] == machine.wild) pins.push_back(static_cast<int>(cell));
}

void StickyRules::spin(const SpinContext& context, Spin& spin) const {
    const Machine& machine = context.machine;
    thread_local std::vector<int> grid;
    drawStops(context, machine.strips, spin.reels);
    fillGridFromStops(machine.strips, spin.reels, machine.rows, grid);
    // Counts all scatters, also those behind a sticky wild, since the reels turn behind it.
    awardFreeSpins(context, grid, spin);
    if (context.series.open) {
        pinWilds(machine, grid, context.series.memory);
        // Tells the client where the wilds are, in case it has missed a response.
        spin.featureStrips = context.series.memory;
    }
    addLineWins(context, grid, spin);
}

bool StickyRules::isValidMemory(const Machine& machine, const std::vector<int>& memory) const {
    return std::all_of(memory.begin(), memory.end(),
                       [&](int cell) { return cell >= 0 && cell < machine.columns * machine.rows; });
}

}  // namespace

}  // namespace server
