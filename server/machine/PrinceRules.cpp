#include <algorithm>

#include "server/machine/TallSymbolRules.h"

namespace server {

namespace {

// Adjacent tall symbols in the same row marry if both kinds are among them: the whole group turns wild. Those
// in the last row do not, as only their upper halves show.
class PrinceRules : public TallSymbolRules {
  public:
    bool isFeatureSpin(const Spin& spin) const override {
        return spin.win > 0 && spin.freeSpins == 0 && !spin.featureStrips.empty();
    }

  protected:
    void transformSymbols(const Machine& machine, std::vector<int>& payGrid, Spin& spin) const override;

  private:
    // Returns the number of adjacent tall symbols from this cell on.
    int tallGroupLength(const Machine& machine, const std::vector<int>& grid, int column, int row) const;
};

const bool registered = MachineTypes::all().add<PrinceRules>(9);

int PrinceRules::tallGroupLength(const Machine& machine, const std::vector<int>& grid, int column,
                                 int row) const {
    const auto cells = grid.begin() + row * machine.columns;
    const auto end = cells + machine.columns;
    const auto first = cells + column;
    const auto last = std::find_if_not(first, end, [this](int symbol) { return isTall(symbol); });
    return static_cast<int>(last - first);
}

void PrinceRules::transformSymbols(const Machine& machine, std::vector<int>& payGrid, Spin& spin) const {
    for (int row = 0; row + 1 < machine.rows; ++row) {
        for (int column = 0; column < machine.columns; ++column) {
            const int length = tallGroupLength(machine, spin.reels, column, row);
            const auto top = payGrid.begin() + column + row * machine.columns;
            if (std::adjacent_find(top, top + length, std::not_equal_to<>()) != top + length) {
                std::fill_n(top, length, machine.wild);
                std::fill_n(top + machine.columns, length, machine.wild);
                for (int i = 0; i < length; ++i) spin.featureStrips.push_back(column + i);
            }
            column += length;
        }
    }
    std::sort(spin.featureStrips.begin(), spin.featureStrips.end());
}

}  // namespace

}  // namespace server
