#include <stdexcept>

#include "server/machine/MachineRules.h"
#include "server/machine/Reels.h"

namespace server {

namespace {

// An option of free spins that the player can choose.
struct Offer {
    int spins;
    int multiplier;        // multiplies all wins of the free spins
    int extraWildPercent;  // percent of spins with an additional wild, which makes the offers about equal
};

// Three reels, all with wilds and scatters. Three scatters win free spins: few with a large multiplier or
// many with a small one. If they are won again during free spins, the new choice replaces the rest.
class ClassicRules : public MachineRules {
  public:
    void read(const MachineJson& file) override;
    void spin(const SpinContext& context, Spin& spin) const override;
    void updateSeries(const Spin& spin, FreeSpinSeries& series) const override;

    std::vector<int> choices(const Machine& machine, const FreeSpinSeries& series) const override;
    void choose(const Machine& machine, int index, FreeSpinSeries& series) const override;
    int choiceNumber(const FreeSpinSeries& series) const override {
        return series.canChoose ? 0 : 1 + chosenIndexOf(series);
    }
    bool isValidMemory(const Machine& machine, const std::vector<int>& memory) const override;

  private:
    static int chosenIndexOf(const FreeSpinSeries& series) {
        return series.memory.empty() ? 0 : series.memory.front();
    }
    const Offer& offer(int index) const { return offers_[static_cast<std::size_t>(index)]; }
    bool isOffered(int index) const { return index >= 0 && index < static_cast<int>(offers_.size()); }

    std::vector<Offer> offers_;
};

const bool registered = MachineTypes::all().add<ClassicRules>(3);

void ClassicRules::read(const MachineJson& file) {
    for (const MachineJson& each : file.at("FreeSpinChoices"))
        offers_.push_back({each.at("spins"), each.at("multiplier"), each.at("luck")});
    if (offers_.empty()) throw std::runtime_error("\"FreeSpinChoices\" is empty");
}

void addWild(const SpinContext& context, std::vector<int>& grid) {
    int& cell = grid[static_cast<std::size_t>(context.random.below(static_cast<int>(grid.size())))];
    if (cell != context.machine.scatter) cell = context.machine.wild;
}

void ClassicRules::spin(const SpinContext& context, Spin& spin) const {
    drawGrid(context, spin.reels);
    const Offer& played = offer(chosenIndexOf(context.series));
    const bool isFree = context.series.open;
    if (isFree && !context.forced && context.random.below(100) < played.extraWildPercent)
        addWild(context, spin.reels);
    if (countSymbol(spin.reels, context.machine.scatter) >= MIN_SCATTERS_FOR_FREE_SPINS) spin.freeSpins = 1;
    addLineWins(context, spin.reels, spin);
    if (isFree) multiplyWins(played.multiplier, spin);
}

void ClassicRules::updateSeries(const Spin& spin, FreeSpinSeries& series) const {
    if (spin.freeSpins > 0) series.canChoose = true;
}

std::vector<int> ClassicRules::choices(const Machine&, const FreeSpinSeries&) const {
    std::vector<int> indexes;
    for (int index = 0; isOffered(index); ++index) indexes.push_back(index);
    return indexes;
}

void ClassicRules::choose(const Machine&, int index, FreeSpinSeries& series) const {
    series.left = offer(index).spins;
    series.memory = {index};
}

bool ClassicRules::isValidMemory(const Machine&, const std::vector<int>& memory) const {
    return memory.empty() || (memory.size() == 1 && isOffered(memory.front()));
}

}  // namespace

}  // namespace server
