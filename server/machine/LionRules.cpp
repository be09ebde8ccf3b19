#include "server/machine/MachineRules.h"
#include "server/machine/Reels.h"

namespace server {

namespace {

// Each free spin adds a wild to the end of all strips except the first.
class LionRules : public MachineRules {
  public:
    bool usesReelStops() const override { return true; }
    void spin(const SpinContext& context, Spin& spin) const override;
    PendingFreeSpins resumeSeries(const Machine&, FreeSpinSeries& series, Random&) const override {
        return {series.left, series.played, {}};
    }
    // Older saved games have one number here, which is ignored.
    bool isValidMemory(const Machine&, const std::vector<int>& memory) const override {
        return memory.size() < 2;
    }
};

const bool registered = MachineTypes::all().add<LionRules>(4);

void LionRules::spin(const SpinContext& context, Spin& spin) const {
    const Machine& machine = context.machine;
    thread_local Strips strips;
    thread_local std::vector<int> grid;
    strips = machine.strips;
    const int addedWilds = context.series.open ? context.series.played : 0;
    for (std::size_t reel = 1; reel < strips.size(); ++reel)
        strips[reel].insert(strips[reel].end(), static_cast<std::size_t>(addedWilds), machine.wild);
    drawStops(context, strips, spin.reels);
    fillGridFromStops(strips, spin.reels, machine.rows, grid);
    // Tells the client how many wilds were added, in case it has missed a spin.
    if (context.series.open) spin.featureMode = addedWilds;

    awardFreeSpins(context, grid, spin);
    addLineWins(context, grid, spin);
}

}  // namespace

}  // namespace server
