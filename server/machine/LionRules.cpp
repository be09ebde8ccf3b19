#include "server/machine/MachineRules.h"
#include "server/machine/Reels.h"

namespace server {

namespace {

// Every free spin adds a wild to the end of all strips but the first.
class LionRules : public MachineRules {
  public:
    bool showsStrips() const override { return true; }
    void spin(const Turn& turn, Spin& spin) const override;
    WaitingSeries comeBack(const Machine&, Series& series, Random&) const override {
        return {series.left, series.played, {}};
    }
    // Older saved games have a number there, which means nothing any more.
    bool accepts(const Machine&, const std::vector<int>& memory) const override { return memory.size() < 2; }
};

const bool entered = MachineTypes::all().add<LionRules>(4);

void LionRules::spin(const Turn& turn, Spin& spin) const {
    const Machine& machine = turn.machine;
    thread_local Strips strips;
    thread_local std::vector<int> grid;
    strips = machine.strips;
    const int grown = turn.series.open ? turn.series.played : 0;
    for (std::size_t reel = 1; reel < strips.size(); ++reel)
        strips[reel].insert(strips[reel].end(), static_cast<std::size_t>(grown), machine.wild);
    drawStops(turn, strips, spin.reels);
    showStrips(strips, spin.reels, machine.rows, grid);
    if (turn.series.open) spin.featureMode = grown;  // so that a client that has missed a spin catches up

    winSeries(turn, grid, spin);
    payLines(turn, grid, spin);
}

}  // namespace

}  // namespace server
