#include "server/machine/TallSymbolRules.h"

namespace server {

namespace {

class VampireRules : public TallSymbolRules {
  public:
    void read(const MachineJson& file) override {
        TallSymbolRules::read(file);
        columns_ = file.at("SpinTable").at("ColumnCount");
    }

    // Whether a row of a winning spin begins with two equal vampires.
    bool isFeatureSpin(const Spin& spin) const override {
        if (spin.win == 0 || spin.freeSpins > 0) return false;
        for (std::size_t cell = 0; cell + 2 * columns_ <= spin.reels.size(); cell += columns_)
            if (isTall(spin.reels[cell]) && spin.reels[cell + 1] == spin.reels[cell]) return true;
        return false;
    }

  private:
    std::size_t columns_ = 0;
};

const bool registered = MachineTypes::all().add<VampireRules>(5);

}  // namespace

}  // namespace server
