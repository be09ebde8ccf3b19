#include <algorithm>
#include <set>

#include "server/machine/MachineRules.h"
#include "server/machine/Reels.h"

namespace server {

namespace {

constexpr int NO_LETTER = -1;
constexpr int MIN_PAYING_SCATTERS = 3;

// The player collects a word, one letter per reel, during a single spin. A complete word wins free spins, in
// which the symbols that had the letters are wild.
class PandaRules : public MachineRules {
  public:
    void read(const MachineJson& file) override {
        const MachineJson& rules = file.at("Server");
        letterChances_ = rules.at("letterChances").get<std::vector<int>>();
        letterSymbols_ = rules.at("letterSymbols").get<std::vector<int>>();
    }
    std::string check(const Machine& machine) const override;
    void spin(const SpinContext& context, Spin& spin) const override;
    void updateSeries(const Spin& spin, FreeSpinSeries& series) const override;
    PendingFreeSpins resumeSeries(const Machine&, FreeSpinSeries& series, Random&) const override {
        return {series.left, 0, series.memory};
    }
    // Whether at least four of the five letters show, which suffices for the forced outcome "feature".
    bool isFeatureSpin(const Spin& spin) const override {
        return std::ranges::count(spin.featureStrips, NO_LETTER) <= 1;
    }
    bool isValidMemory(const Machine&, const std::vector<int>& memory) const override;

  private:
    int drawLetter(const SpinContext& context, const std::vector<int>& grid, int column) const;

    bool carriesLetters(int symbol) const {
        return std::ranges::find(letterSymbols_, symbol) != letterSymbols_.end();
    }

    // Chance of a letter on each reel that shows one of `letterSymbols_`, in percent.
    std::vector<int> letterChances_;
    std::vector<int> letterSymbols_;
};

const bool registered = MachineTypes::all().add<PandaRules>(8);

std::string PandaRules::check(const Machine& machine) const {
    if (static_cast<int>(letterChances_.size()) != machine.columns)
        return "\"letterChances\" needs a value for each reel";
    const auto isChance = [](int chance) { return chance > 0 && chance <= 100; };
    if (!std::ranges::all_of(letterChances_, isChance)) return "\"letterChances\" must be 1 to 100";
    const auto isOrdinary = [&](int symbol) {
        return symbol >= 0 && symbol < machine.symbolCount && symbol != machine.wild &&
               symbol != machine.scatter;
    };
    if (letterSymbols_.empty() || !std::ranges::all_of(letterSymbols_, isOrdinary))
        return "\"letterSymbols\" must be ordinary symbols, without wild and scatter";
    return MachineRules::check(machine);
}

// Returns a cell of the column that gets a letter, or NO_LETTER.
int PandaRules::drawLetter(const SpinContext& context, const std::vector<int>& grid, int column) const {
    if (context.random.below(100) >= letterChances_[static_cast<std::size_t>(column)]) return NO_LETTER;
    const int columns = context.machine.columns, rows = context.machine.rows;
    const int first = context.random.below(rows);
    for (int row = first; row < first + rows; ++row) {
        const int cell = column + row % rows * columns;
        if (carriesLetters(grid[static_cast<std::size_t>(cell)])) return cell;
    }
    return NO_LETTER;
}

void PandaRules::spin(const SpinContext& context, Spin& spin) const {
    const Machine& machine = context.machine;
    drawGrid(context, spin.reels);
    for (int column = 0; column < machine.columns; ++column)
        spin.featureStrips.push_back(drawLetter(context, spin.reels, column));
    if (std::ranges::count(spin.featureStrips, NO_LETTER) == 0) spin.freeSpins = machine.freeSpins;
    if (countSymbol(spin.reels, machine.scatter) >= MIN_PAYING_SCATTERS)
        spin.scatterWin = machine.scatterPay * context.bet.total;

    addLineWins(context, spin.reels, spin, context.series.memory);
}

// Makes the symbols of a completed word wild, in addition to those of earlier words.
void PandaRules::updateSeries(const Spin& spin, FreeSpinSeries& series) const {
    MachineRules::updateSeries(spin, series);
    if (spin.freeSpins == 0) return;
    std::set<int> wilds(series.memory.begin(), series.memory.end());
    for (int cell : spin.featureStrips) wilds.insert(spin.reels[static_cast<std::size_t>(cell)]);
    series.memory.assign(wilds.begin(), wilds.end());
}

bool PandaRules::isValidMemory(const Machine&, const std::vector<int>& memory) const {
    return std::ranges::all_of(memory, [this](int symbol) { return carriesLetters(symbol); });
}

}  // namespace

}  // namespace server
