#include <fmt/format.h>

#include <algorithm>

#include "server/machine/MachineRules.h"
#include "server/machine/Reels.h"

namespace server {

namespace {

constexpr std::size_t LETTERS = 8;

// Data that a free-spin series remembers.
enum Memory : std::size_t {
    WILD_CELL,         // cell of the player's wild, -1 = not placed yet
    PENDING_SERIES,    // further series that free spins have won
    SPINS_PER_SERIES,  // length of the pending free-spin series, from the latest win
    MEMORY_SIZE
};

// Before each series of free spins the player places a wild, which stays there. A free spin that wins may
// open eight letters, one of which multiplies the win; their multipliers depend on the reel of the wild.
//
// Free spins won within a series make it longer, and also win a further series with a new wild.
class CamilleRules : public MachineRules {
  public:
    void read(const MachineJson& file) override;
    std::string check(const Machine& machine) const override;
    void spin(const SpinContext& context, Spin& spin) const override;
    void updateSeries(const Spin& spin, FreeSpinSeries& series) const override;
    std::vector<int> choices(const Machine& machine, const FreeSpinSeries& series) const override;
    void choose(const Machine& machine, int cell, FreeSpinSeries& series) const override;
    PendingFreeSpins resumeSeries(const Machine& machine, FreeSpinSeries& series,
                                  Random& random) const override;
    bool isValidMemory(const Machine& machine, const std::vector<int>& memory) const override;

  private:
    void openLetters(int reel, Random& random, Spin& spin) const;

    std::vector<std::vector<int>> letters_;  // multipliers for a wild on reel 2, 3 ...
    double letterChance_ = 0;                // chance (0 to 1) that a winning free spin opens the letters
};

const bool registered = MachineTypes::all().add<CamilleRules>(11);

void CamilleRules::read(const MachineJson& file) {
    const MachineJson& rules = file.at("Server");
    letters_ = rules.at("letters").get<std::vector<std::vector<int>>>();
    letterChance_ = rules.at("letterChance").get<double>() / 100;
}

std::string CamilleRules::check(const Machine& machine) const {
    // Checks where wilds and scatters occur. The client relies on it when it slows reels down, and the pay
    // table states it.
    if (!hasScattersOnlyOn(machine, 0, MIN_SCATTERS_FOR_FREE_SPINS - 1))
        return "all of the first three reels need scatters, and no other reel may have any";
    if (hasWildOnFirstReel(machine)) return "the first reel must not have wilds";
    if (static_cast<int>(letters_.size()) != machine.columns - 1)
        return "\"letters\" needs a list for each reel except the first";
    for (const auto& set : letters_)
        if (set.size() != LETTERS || std::ranges::min(set) < 1)
            return fmt::format("each list in \"letters\" needs {} multipliers of at least 1", LETTERS);
    return MachineRules::check(machine);
}

void CamilleRules::spin(const SpinContext& context, Spin& spin) const {
    const Machine& machine = context.machine;
    const int wildCell = context.series.memory.empty() ? -1 : context.series.memory[WILD_CELL];
    drawGrid(context, spin.reels);
    if (wildCell >= 0) spin.reels[static_cast<std::size_t>(wildCell)] = machine.wild;
    awardFreeSpins(context, spin.reels, spin);
    addLineWins(context, spin.reels, spin);
    if (wildCell >= 0 && spin.win > 0 && context.random.chance(letterChance_))
        openLetters(wildCell % machine.columns, context.random, spin);
}

// Shows eight letters in random order and multiplies the win by the first. All have the same chance, so the
// player's pick does not matter.
void CamilleRules::openLetters(int reel, Random& random, Spin& spin) const {
    spin.featureStrips = letters_[static_cast<std::size_t>(reel - 1)];
    random.shuffle(spin.featureStrips);
    multiplyWins(spin.featureStrips.front(), spin);
}

// The client counts free spins by the same rules: both must agree on when a new wild is placed.
void CamilleRules::updateSeries(const Spin& spin, FreeSpinSeries& series) const {
    auto& memory = series.memory;
    series.left += spin.freeSpins;
    if (memory.empty()) {
        memory = {-1, 0, 0};
        series.canChoose = true;
        return;
    }
    if (spin.freeSpins > 0) {
        ++memory[PENDING_SERIES];
        memory[SPINS_PER_SERIES] = spin.freeSpins;
    }
    // Lets the player still place the wild if it is missing.
    if (series.left > 0 && memory[WILD_CELL] < 0) series.canChoose = true;
    if (series.left > 0 || memory[PENDING_SERIES] == 0) return;
    --memory[PENDING_SERIES];
    memory[WILD_CELL] = -1;
    series.left = memory[SPINS_PER_SERIES];
    series.canChoose = true;
}

std::vector<int> CamilleRules::choices(const Machine& machine, const FreeSpinSeries&) const {
    std::vector<int> cells;
    for (int cell = 0; cell < machine.columns * machine.rows; ++cell)
        if (cell % machine.columns > 0) cells.push_back(cell);
    return cells;
}

void CamilleRules::choose(const Machine&, int cell, FreeSpinSeries& series) const {
    series.memory[WILD_CELL] = cell;
}

// After a return, all pending free-spin series are played as one, with one new wild.
PendingFreeSpins CamilleRules::resumeSeries(const Machine&, FreeSpinSeries& series, Random&) const {
    auto& memory = series.memory;
    if (memory.empty()) memory = {-1, 0, 0};  // repairs a damaged saved game
    series.left += std::exchange(memory[PENDING_SERIES], 0) * memory[SPINS_PER_SERIES];
    series.canChoose = series.left > 0;
    return {series.left, 0, {}};
}

bool CamilleRules::isValidMemory(const Machine& machine, const std::vector<int>& memory) const {
    constexpr int MAX_COUNT = 1'000;
    const auto isCount = [](int value) { return value >= 0 && value <= MAX_COUNT; };
    return memory.empty() ||
           (memory.size() == MEMORY_SIZE && memory[WILD_CELL] >= -1 &&
            memory[WILD_CELL] < machine.columns * machine.rows && memory[WILD_CELL] % machine.columns != 0 &&
            isCount(memory[PENDING_SERIES]) && isCount(memory[SPINS_PER_SERIES]));
}

}  // namespace

}  // namespace server
