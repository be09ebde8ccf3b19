#include <algorithm>
#include <tuple>
#include <utility>

#include "server/machine/MachineRules.h"
#include "server/machine/Reels.h"

namespace server {

namespace {

enum Dragon { RED, BLUE };

// Two dragons fight for the free spins. The red one throws eggs onto the reels that turn wild; the blue one
// freezes a reel after another, from the right, into wilds that stay.
class AdventureRules : public MachineRules {
  public:
    void read(const MachineJson& file) override;
    std::string check(const Machine& machine) const override;
    void spin(const Turn& turn, Spin& spin) const override;
    void book(const Spin& spin, Series& series) const override;
    WaitingSeries comeBack(const Machine& machine, Series& series, Random& random) const override;
    bool accepts(const Machine& machine, const std::vector<int>& memory) const override;

  private:
    // The series remembers its dragon and how many reels are frozen.
    enum Memory { DRAGON, FROZEN, MEMORY_SIZE };

    void throwEggs(const Turn& turn, Spin& spin) const;
    void freeze(const Turn& turn, Spin& spin) const;

    int leastEggs_ = 0, mostEggs_ = 0;
    int mostFrozen_ = 0;
    double freezeChance_ = 0;  // that a free spin freezes one reel more
};

const bool entered = MachineTypes::all().add<AdventureRules>(6);

std::vector<int> lastReels(int count, int columns) {
    std::vector<int> reels;
    for (int i = 1; i <= count; ++i) reels.push_back(columns - i);
    return reels;
}

void AdventureRules::read(const MachineJson& file) {
    const MachineJson& dragons = file.at("Server").at("dragons");
    std::tie(leastEggs_, mostEggs_) = dragons.at("eggs").get<std::pair<int, int>>();
    mostFrozen_ = dragons.at("mostFrozen");
    freezeChance_ = dragons.at("freezeChance");
}

std::string AdventureRules::check(const Machine& machine) const {
    if (holdsWildOnFirstReel(machine)) return "a wild on the first reel";
    if (leastEggs_ < 0 || mostEggs_ < leastEggs_ || mostEggs_ > (machine.columns - 1) * machine.rows)
        return "the red dragon has no such number of eggs";
    if (mostFrozen_ < 1 || mostFrozen_ >= machine.columns) return "a frozen reel too many";
    return MachineRules::check(machine);
}

void AdventureRules::spin(const Turn& turn, Spin& spin) const {
    drawGrid(turn, spin.reels);
    const auto& memory = turn.series.memory;
    const bool isFree = turn.series.open && !memory.empty();
    if (isFree) {
        spin.featureMode = memory[DRAGON];
        if (memory[DRAGON] == RED)
            throwEggs(turn, spin);
        else
            freeze(turn, spin);
    }
    if (winSeries(turn, spin.reels, spin) && !isFree) spin.featureMode = turn.random.chance(0.5) ? RED : BLUE;
    payLines(turn, spin.reels, spin);
}

// Never onto a scatter, nor onto the first reel, where no wild ever stands.
void AdventureRules::throwEggs(const Turn& turn, Spin& spin) const {
    const Machine& machine = turn.machine;
    constexpr int MOST_THROWS = 100;  // a developer may ask for scatters everywhere
    int eggs = leastEggs_ + turn.random.below(mostEggs_ - leastEggs_ + 1);
    for (int i = 0; eggs > 0 && i < MOST_THROWS; ++i) {
        const int reel = 1 + turn.random.below(machine.columns - 1);
        const int cell = reel + turn.random.below(machine.rows) * machine.columns;
        int& symbol = spin.reels[static_cast<std::size_t>(cell)];
        if (symbol == machine.scatter) continue;
        symbol = machine.wild;
        --eggs;
        if (std::ranges::count(spin.featureStrips, reel) == 0) spin.featureStrips.push_back(reel);
    }
    std::ranges::sort(spin.featureStrips);
}

// The next reel lands full of wilds; the dragon holds it from the following spin on.
void AdventureRules::freeze(const Turn& turn, Spin& spin) const {
    const Machine& machine = turn.machine;
    int frozen = turn.series.memory[FROZEN];
    if (frozen < mostFrozen_ && turn.random.chance(freezeChance_)) ++frozen;
    spin.featureStrips = lastReels(frozen, machine.columns);
    for (std::size_t cell = 0; cell < spin.reels.size(); ++cell)
        if (static_cast<int>(cell) % machine.columns >= machine.columns - frozen)
            spin.reels[cell] = machine.wild;
}

void AdventureRules::book(const Spin& spin, Series& series) const {
    MachineRules::book(spin, series);
    if (!spin.featureMode) return;
    const int frozen =
        std::max(static_cast<int>(spin.featureStrips.size()), 1);  // the duel freezes the first
    series.memory = {*spin.featureMode, *spin.featureMode == BLUE ? frozen : 0};
}

WaitingSeries AdventureRules::comeBack(const Machine& machine, Series& series, Random&) const {
    if (series.memory.empty()) return {};
    return {series.left, series.memory[DRAGON], lastReels(series.memory[FROZEN], machine.columns)};
}

bool AdventureRules::accepts(const Machine&, const std::vector<int>& memory) const {
    if (memory.empty()) return true;
    return memory.size() == MEMORY_SIZE && (memory[DRAGON] == RED || memory[DRAGON] == BLUE) &&
           memory[FROZEN] >= 0 && memory[FROZEN] <= mostFrozen_;
}

}  // namespace

}  // namespace server
