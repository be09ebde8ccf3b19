#include <algorithm>
#include <set>

#include "server/machine/MachineRules.h"
#include "server/machine/Reels.h"

namespace server {

namespace {

constexpr int NO_LETTER = -1;
constexpr int SCATTERS_THAT_PAY = 3;

// A word is collected, one letter a reel. Complete, it brings free spins in which the symbols that the
// letters stood on are wild.
class PandaRules : public MachineRules {
  public:
    void read(const MachineJson& file) override {
        const MachineJson& rules = file.at("Server");
        letterChances_ = rules.at("letterChances").get<std::vector<int>>();
        letterSymbols_ = rules.at("letterSymbols").get<std::vector<int>>();
    }
    std::string check(const Machine& machine) const override;
    void spin(const Turn& turn, Spin& spin) const override;
    void book(const Spin& spin, Series& series) const override;
    WaitingSeries comeBack(const Machine&, Series& series, Random&) const override {
        return {series.left, 0, series.memory};
    }
    // A word that lacks one letter is worth a look as well.
    bool showsFeature(const Spin& spin) const override {
        return std::ranges::count(spin.featureStrips, NO_LETTER) <= 1;
    }
    bool accepts(const Machine&, const std::vector<int>& memory) const override;

  private:
    int drawLetter(const Turn& turn, const std::vector<int>& grid, int column) const;

    bool carriesLetters(int symbol) const {
        return std::ranges::find(letterSymbols_, symbol) != letterSymbols_.end();
    }

    std::vector<int> letterChances_;  // in 100, by reel, where it shows one of these:
    std::vector<int> letterSymbols_;
};

const bool entered = MachineTypes::all().add<PandaRules>(8);

std::string PandaRules::check(const Machine& machine) const {
    if (static_cast<int>(letterChances_.size()) != machine.columns) return "not one letter a reel";
    const auto isChance = [](int chance) { return chance > 0 && chance <= 100; };
    if (!std::ranges::all_of(letterChances_, isChance)) return "a letter's chance is 1 to 100";
    const auto isOrdinary = [&](int symbol) {
        return symbol >= 0 && symbol < machine.symbols && symbol != machine.wild && symbol != machine.scatter;
    };
    if (letterSymbols_.empty() || !std::ranges::all_of(letterSymbols_, isOrdinary))
        return "letters stand on ordinary symbols";
    return MachineRules::check(machine);
}

// A cell of the column, in the grid's count, or none.
int PandaRules::drawLetter(const Turn& turn, const std::vector<int>& grid, int column) const {
    if (turn.random.below(100) >= letterChances_[static_cast<std::size_t>(column)]) return NO_LETTER;
    const int columns = turn.machine.columns, rows = turn.machine.rows;
    const int first = turn.random.below(rows);
    for (int row = first; row < first + rows; ++row) {
        const int cell = column + row % rows * columns;
        if (carriesLetters(grid[static_cast<std::size_t>(cell)])) return cell;
    }
    return NO_LETTER;
}

void PandaRules::spin(const Turn& turn, Spin& spin) const {
    const Machine& machine = turn.machine;
    drawGrid(turn, spin.reels);
    for (int column = 0; column < machine.columns; ++column)
        spin.featureStrips.push_back(drawLetter(turn, spin.reels, column));
    if (std::ranges::count(spin.featureStrips, NO_LETTER) == 0) spin.freeSpins = machine.freeSpins;
    if (countSymbol(spin.reels, machine.scatter) >= SCATTERS_THAT_PAY)
        spin.scatterWin = machine.scatterPay * turn.stake.total;

    payLines(turn, spin.reels, spin, turn.series.memory);
}

// A word that is completed within the series adds its symbols to those that are wild already.
void PandaRules::book(const Spin& spin, Series& series) const {
    MachineRules::book(spin, series);
    if (spin.freeSpins == 0) return;
    std::set<int> wilds(series.memory.begin(), series.memory.end());
    for (int cell : spin.featureStrips) wilds.insert(spin.reels[static_cast<std::size_t>(cell)]);
    series.memory.assign(wilds.begin(), wilds.end());
}

bool PandaRules::accepts(const Machine&, const std::vector<int>& memory) const {
    return std::ranges::all_of(memory, [this](int symbol) { return carriesLetters(symbol); });
}

}  // namespace

}  // namespace server
