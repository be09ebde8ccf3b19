/*
 * Plays a slot machine on which a run of scatters lets the player open a door, which sets the
 * length of the free-spin series and the possible multipliers of its wins. The doors come from the
 * machine file, and check proves what the later methods rely on without testing it again. After a
 * spin with enough scatters, updateSeries offers the choice, choose stores the door in
 * series.memory, and spin multiplies wins for as long as a door is remembered there. What belongs
 * to a player lives in the series, not in the rules object.
 */
#include <fmt/format.h>

#include <algorithm>
#include <numeric>

#include "server/machine/MachineRules.h"
#include "server/machine/Reels.h"

namespace server {

namespace {

// check insists on this number of doors, so isValidMemory can compare with it instead of the size
// of doors_.
constexpr std::size_t DOORS = 4;

// An option for a series: number of free spins, and the possible multipliers of their wins.
struct Door {
    // Also identifies the door: choices offers this number to the player, and choose looks the
    // door up by it.
    int spins = 0;
    std::vector<int> multipliers;
    std::vector<int> chances;  // of each multiplier, in percent
};

// Scatters on consecutive reels from the first win a series. The player opens one of four doors: many free
// spins with small multipliers, or few with large ones.
class FiveDragonRules : public MachineRules {
  public:
    void read(const MachineJson& machineFile) override;
    std::string check(const Machine& machine) const override;
    void spin(const SpinContext& context, Spin& spin) const override;
    void updateSeries(const Spin& spin, FreeSpinSeries& series) const override;

    std::vector<int> choices(const Machine& machine, const FreeSpinSeries& series) const override;
    void choose(const Machine& machine, int choice, FreeSpinSeries& series) const override;
    // Doors count from 1 in the memory, so that 0 can mean that none is chosen.
    int choiceNumber(const FreeSpinSeries& series) const override {
        return series.memory.empty() ? 0 : series.memory[0];
    }
    bool isValidMemory(const Machine& machine, const std::vector<int>& memory) const override;

  private:
    int drawMultiplier(const FreeSpinSeries& series, Random& random) const;

    std::vector<Door> doors_;
    std::vector<int> scatterPays_;  // pays for runs of scatters, the shortest first, times the total bet
};

// Runs before main and enters the class under type 10, where readRules finds it by the type of the
// machine.
const bool registered = MachineTypes::all().add<FiveDragonRules>(10);

// Returns the first fault of the door, or an empty text if it has none.
std::string checkDoor(const Door& door) {
    // Multipliers for which the client has pictures.
    static const std::vector<int> known = {2, 3, 5, 7, 10, 20, 40};
    for (const int multiplier : door.multipliers)
        if (std::ranges::count(known, multiplier) == 0)
            return fmt::format("\"FreeSpinChoices\": there is no picture for multiplier {}", multiplier);
    // drawMultiplier subtracts chances from a roll below 100 until the rest fits. With a smaller
    // sum, a high roll would run past the end of the list.
    const bool isWhole = std::accumulate(door.chances.begin(), door.chances.end(), 0) == 100;
    if (door.multipliers.size() != door.chances.size() || !isWhole)
        return fmt::format("\"FreeSpinChoices\": each multiplier for {} spins needs a chance, in total 100",
                           door.spins);
    return {};
}

void FiveDragonRules::read(const MachineJson& machineFile) {
    for (const MachineJson& door : machineFile.at("FreeSpinChoices"))
        doors_.push_back({door.at("spins"), door.at("multipliers"), door.at("chances")});
    scatterPays_ = machineFile.at("Server").at("scatterPays").get<std::vector<int>>();
}

std::string FiveDragonRules::check(const Machine& machine) const {
    if (doors_.size() != DOORS)
        return fmt::format("\"FreeSpinChoices\" has {} entries, must have {}", doors_.size(), DOORS);
    for (const Door& door : doors_)
        if (auto fault = checkDoor(door); !fault.empty()) return fault;
    // One pay for each run from the minimum to all reels: with five reels and a minimum of three,
    // 5 + 1 - 3 = 3 values. spin indexes the list without a test of its own.
    if (static_cast<int>(scatterPays_.size()) != machine.columns + 1 - MIN_SCATTERS_FOR_FREE_SPINS)
        return "\"scatterPays\" needs a value for each winning number of scatters";
    if (hasWildOnFirstReel(machine)) return "the first reel must not have wilds";
    return MachineRules::check(machine);
}

void FiveDragonRules::spin(const SpinContext& context, Spin& spin) const {
    drawGrid(context, spin.reels);
    const int scatters = scatterRun(context.machine, spin.reels);
    if (scatters >= MIN_SCATTERS_FOR_FREE_SPINS) {
        spin.scatterWin = scatterPays_[static_cast<std::size_t>(scatters - MIN_SCATTERS_FOR_FREE_SPINS)] *
                          context.bet.total;
        spin.freeSpins = 1;  // the chosen door sets the number; more scatters do not add any
    }
    addLineWins(context, spin.reels, spin);
    // Without a remembered door, wins stay as they are. A spin that wins nothing draws no
    // multiplier and sends none in featureStrips.
    if (context.series.memory.empty() || spin.win + spin.scatterWin == 0) return;
    // Drawn once, so that line wins and the scatter win get the same multiplier.
    const int multiplier = drawMultiplier(context.series, context.random);
    spin.featureStrips = {multiplier};
    multiplyWins(multiplier, spin);
    spin.scatterWin *= multiplier;
}

// Needs a door in the memory; spin returns before this call if there is none.
int FiveDragonRules::drawMultiplier(const FreeSpinSeries& series, Random& random) const {
    const Door& door = doors_[static_cast<std::size_t>(series.memory[0] - 1)];
    // With chances of 50, 30 and 20, a roll of 65 exceeds the first, leaves 15, and 15 is below
    // 30: the second multiplier is drawn.
    int roll = random.below(100);
    std::size_t place = 0;
    while (roll >= door.chances[place]) roll -= door.chances[place++];
    return door.multipliers[place];
}

// Scatters during a series with a remembered door still pay, but offer no new choice.
void FiveDragonRules::updateSeries(const Spin& spin, FreeSpinSeries& series) const {
    if (spin.freeSpins > 0 && series.memory.empty()) series.canChoose = true;
}

// Returns numbers of spins in the order of the doors, not indexes. choose expects one of these
// values.
std::vector<int> FiveDragonRules::choices(const Machine&, const FreeSpinSeries&) const {
    std::vector<int> spins;
    for (const Door& door : doors_) spins.push_back(door.spins);
    return spins;
}

void FiveDragonRules::choose(const Machine&, int choice, FreeSpinSeries& series) const {
    const auto door = std::ranges::find(doors_, choice, &Door::spins);
    series.left = choice;
    // Stores the position plus one, so the third door becomes 2 + 1 = 3; drawMultiplier subtracts
    // the one again.
    series.memory = {static_cast<int>(door - doors_.begin()) + 1};
}

// Empty means that no door is chosen. The range keeps the index in drawMultiplier within doors_.
bool FiveDragonRules::isValidMemory(const Machine&, const std::vector<int>& memory) const {
    return memory.empty() || (memory.size() == 1 && memory[0] >= 1 && memory[0] <= static_cast<int>(DOORS));
}

}  // namespace

}  // namespace server
