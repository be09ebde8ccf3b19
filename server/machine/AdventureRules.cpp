#include <algorithm>
#include <tuple>
#include <utility>

#include "server/machine/MachineRules.h"
#include "server/machine/Reels.h"

namespace server {

namespace {

enum Dragon { RED, BLUE };

// Two dragons duel when free spins are won, and the winner accompanies all of them. In each free spin, the
// red dragon throws eggs that turn symbols wild. The blue dragon turns whole reels into wilds that stay
// ("freezes" them), beginning with the last reel.
class AdventureRules : public MachineRules {
  public:
    void read(const MachineJson& file) override;
    std::string check(const Machine& machine) const override;
    void spin(const SpinContext& context, Spin& spin) const override;
    void updateSeries(const Spin& spin, FreeSpinSeries& series) const override;
    PendingFreeSpins resumeSeries(const Machine& machine, FreeSpinSeries& series,
                                  Random& random) const override;
    bool isValidMemory(const Machine& machine, const std::vector<int>& memory) const override;

  private:
    // Data that a free-spin series remembers: its dragon and the number of frozen reels.
    enum Memory { DRAGON, FROZEN, MEMORY_SIZE };

    void throwEggs(const SpinContext& context, Spin& spin) const;
    void freeze(const SpinContext& context, Spin& spin) const;

    int minEggs_ = 0, maxEggs_ = 0;
    int maxFrozen_ = 0;
    double freezeChance_ = 0;  // chance (0 to 1) that a free spin freezes another reel
};

const bool registered = MachineTypes::all().add<AdventureRules>(6);

std::vector<int> lastReels(int count, int columns) {
    std::vector<int> reels;
    for (int i = 1; i <= count; ++i) reels.push_back(columns - i);
    return reels;
}

void AdventureRules::read(const MachineJson& file) {
    const MachineJson& dragons = file.at("Server").at("dragons");
    std::tie(minEggs_, maxEggs_) = dragons.at("eggs").get<std::pair<int, int>>();
    maxFrozen_ = dragons.at("mostFrozen");
    freezeChance_ = dragons.at("freezeChance");
}

std::string AdventureRules::check(const Machine& machine) const {
    if (hasWildOnFirstReel(machine)) return "the first reel must not have wilds";
    const int maxCells = (machine.columns - 1) * machine.rows;
    if (minEggs_ < 0 || maxEggs_ < minEggs_ || maxEggs_ > maxCells)
        return "\"eggs\" of \"dragons\" must be a range within 0 to " + std::to_string(maxCells);
    if (maxFrozen_ < 1 || maxFrozen_ >= machine.columns)
        return "\"mostFrozen\" of \"dragons\" must be at least 1 and less than the number of reels";
    return MachineRules::check(machine);
}

void AdventureRules::spin(const SpinContext& context, Spin& spin) const {
    drawGrid(context, spin.reels);
    const auto& memory = context.series.memory;
    const bool isFree = context.series.open && !memory.empty();
    if (isFree) {
        spin.featureMode = memory[DRAGON];
        if (memory[DRAGON] == RED)
            throwEggs(context, spin);
        else
            freeze(context, spin);
    }
    if (awardFreeSpins(context, spin.reels, spin) && !isFree)
        spin.featureMode = context.random.chance(0.5) ? RED : BLUE;
    addLineWins(context, spin.reels, spin);
}

// Turns random symbols wild, except scatters and symbols on the first reel, which never has wilds.
void AdventureRules::throwEggs(const SpinContext& context, Spin& spin) const {
    const Machine& machine = context.machine;
    constexpr int MAX_THROWS = 100;  // prevents an endless loop if a forced grid has only scatters
    int eggs = minEggs_ + context.random.below(maxEggs_ - minEggs_ + 1);
    for (int i = 0; eggs > 0 && i < MAX_THROWS; ++i) {
        const int reel = 1 + context.random.below(machine.columns - 1);
        const int cell = reel + context.random.below(machine.rows) * machine.columns;
        int& symbol = spin.reels[static_cast<std::size_t>(cell)];
        if (symbol == machine.scatter) continue;
        symbol = machine.wild;
        --eggs;
        if (std::ranges::count(spin.featureStrips, reel) == 0) spin.featureStrips.push_back(reel);
    }
    std::ranges::sort(spin.featureStrips);
}

// Fills the frozen reels with wilds, sometimes one reel more than before.
void AdventureRules::freeze(const SpinContext& context, Spin& spin) const {
    const Machine& machine = context.machine;
    int frozen = context.series.memory[FROZEN];
    if (frozen < maxFrozen_ && context.random.chance(freezeChance_)) ++frozen;
    spin.featureStrips = lastReels(frozen, machine.columns);
    for (std::size_t cell = 0; cell < spin.reels.size(); ++cell)
        if (static_cast<int>(cell) % machine.columns >= machine.columns - frozen)
            spin.reels[cell] = machine.wild;
}

void AdventureRules::updateSeries(const Spin& spin, FreeSpinSeries& series) const {
    MachineRules::updateSeries(spin, series);
    if (!spin.featureMode) return;
    // At least one, as the blue dragon freezes a reel when it wins the duel.
    const int frozen = std::max(static_cast<int>(spin.featureStrips.size()), 1);
    series.memory = {*spin.featureMode, *spin.featureMode == BLUE ? frozen : 0};
}

PendingFreeSpins AdventureRules::resumeSeries(const Machine& machine, FreeSpinSeries& series, Random&) const {
    if (series.memory.empty()) return {};
    return {series.left, series.memory[DRAGON], lastReels(series.memory[FROZEN], machine.columns)};
}

bool AdventureRules::isValidMemory(const Machine&, const std::vector<int>& memory) const {
    if (memory.empty()) return true;
    return memory.size() == MEMORY_SIZE && (memory[DRAGON] == RED || memory[DRAGON] == BLUE) &&
           memory[FROZEN] >= 0 && memory[FROZEN] <= maxFrozen_;
}

}  // namespace

}  // namespace server
