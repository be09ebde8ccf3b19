#pragma once

#include <vector>

#include "server/machine/MachineRules.h"

namespace server {

// What a cell shows in a result while a tall symbol hangs over it: nothing of its own.
inline constexpr int COVERED_SYMBOL = 100;

// Reels on which some symbols are two cells tall: such a symbol hangs from its cell over the one below and
// wins on lines through either. Scatters on the first reels bring free spins.
class TallSymbolRules : public MachineRules {
  public:
    void read(const MachineJson& file) override;
    std::string check(const Machine& machine) const override;
    void spin(const SpinContext& context, Spin& spin) const override;

  protected:
    bool isTall(int symbol) const;
    // What the tall symbols of this result do before the lines are payGrid. `payGrid` is the grid that
    // counts, with the tall symbols in both of their cells.
    virtual void transformSymbols(const Machine&, std::vector<int>& /*payGrid*/, Spin&) const {}

  private:
    std::vector<int> tallSymbols_;
};

}  // namespace server
