#include <stdexcept>

#include "server/machine/MachineRules.h"
#include "server/machine/Reels.h"

namespace server {

namespace {

// Free spins that the player may choose.
struct Offer {
    int spins;
    int multiplier;  // of all that they win
    int luck;        // of 100 spins as many get one wild more, so that all offers are worth the same
};

// Three reels, on each of which wilds and scatters may stand. Three scatters win free spins: few and dear or
// many and cheap. Won again in free spins, the new choice replaces what was left.
class ClassicRules : public MachineRules {
  public:
    void read(const MachineJson& file) override;
    void spin(const Turn& turn, Spin& spin) const override;
    void book(const Spin& spin, Series& series) const override;

    std::vector<int> choices(const Machine& machine, const Series& series) const override;
    void choose(const Machine& machine, int level, Series& series) const override;
    int choiceMade(const Series& series) const override { return series.choosing ? 0 : 1 + levelOf(series); }
    bool accepts(const Machine& machine, const std::vector<int>& memory) const override;

  private:
    static int levelOf(const Series& series) { return series.memory.empty() ? 0 : series.memory.front(); }
    const Offer& offer(int level) const { return offers_[static_cast<std::size_t>(level)]; }
    bool isOffered(int level) const { return level >= 0 && level < static_cast<int>(offers_.size()); }

    std::vector<Offer> offers_;
};

const bool entered = MachineTypes::all().add<ClassicRules>(3);

void ClassicRules::read(const MachineJson& file) {
    for (const MachineJson& each : file.at("FreeSpinChoices"))
        offers_.push_back({each.at("spins"), each.at("multiplier"), each.at("luck")});
    if (offers_.empty()) throw std::runtime_error("no free spins to choose from");
}

void addWild(const Turn& turn, std::vector<int>& grid) {
    int& cell = grid[static_cast<std::size_t>(turn.random.below(static_cast<int>(grid.size())))];
    if (cell != turn.machine.scatter) cell = turn.machine.wild;
}

void ClassicRules::spin(const Turn& turn, Spin& spin) const {
    drawGrid(turn, spin.reels);
    const Offer& played = offer(levelOf(turn.series));
    const bool isFree = turn.series.open;
    if (isFree && !turn.forced && turn.random.below(100) < played.luck) addWild(turn, spin.reels);
    if (countSymbol(spin.reels, turn.machine.scatter) >= SCATTERS_FOR_SERIES) spin.freeSpins = 1;
    payLines(turn, spin.reels, spin);
    if (isFree) multiplyWins(played.multiplier, spin);
}

void ClassicRules::book(const Spin& spin, Series& series) const {
    if (spin.freeSpins > 0) series.choosing = true;
}

std::vector<int> ClassicRules::choices(const Machine&, const Series&) const {
    std::vector<int> levels;
    for (int level = 0; isOffered(level); ++level) levels.push_back(level);
    return levels;
}

void ClassicRules::choose(const Machine&, int level, Series& series) const {
    series.left = offer(level).spins;
    series.memory = {level};
}

bool ClassicRules::accepts(const Machine&, const std::vector<int>& memory) const {
    return memory.empty() || (memory.size() == 1 && isOffered(memory.front()));
}

}  // namespace

}  // namespace server
