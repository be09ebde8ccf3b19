#pragma once

#include <vector>

#include "server/machine/MachineRules.h"

namespace server {

// Value of a cell that the lower half of a tall symbol covers.
inline constexpr int COVERED_SYMBOL = 100;

// Machine on which some symbols are two cells tall: such a symbol also covers the cell below, and wins on
// lines through either cell. Scatters on the first reels win free spins.
class TallSymbolRules : public MachineRules {
  public:
    void read(const MachineJson& file) override;
    std::string check(const Machine& machine) const override;
    void spin(const SpinContext& context, Spin& spin) const override;

  protected:
    bool isTall(int symbol) const;
    // Changes symbols before line wins are added. `payGrid` is the grid used for wins, with tall symbols in
    // both of their cells.
    virtual void transformSymbols(const Machine&, std::vector<int>& /*payGrid*/, Spin&) const {}

  private:
    std::vector<int> tallSymbols_;
};

}  // namespace server
