#include <algorithm>
#include <stdexcept>
#include <vector>

#include "server/machine/PersonalPrize.h"

namespace server {

namespace {

constexpr int RIPE = 100;  // percent
constexpr int GROWTH = 1;  // percent a paid spin: the player waits for each stage that it reaches
constexpr int SPINS = RIPE / GROWTH;

// The field of the farms. Its fruits grow in the order of "fruits" in the machine file, one after another;
// each pays the average stake that it grew on, so many times. The best one may be worth no more than the
// machine has to spare: somebody could stake much while it grows, and little on the others.
class Crop : public PersonalPrize {
  public:
    int complete() const override { return RIPE; }
    int kinds() const override { return static_cast<int>(fruits_.size()); }

    void read(const MachineJson& file) override {
        fruits_ = file.at("Server").at("fruits").get<std::vector<int>>();
        if (fruits_.empty()) throw std::runtime_error("nothing grows on the field");
    }

    void grow(const Machine&, const Stake& stake, const Spin&, PrizeState& state) const override {
        state.progress = std::min(RIPE, state.progress + GROWTH);
        state.stakes += stake.total;
    }

    Chips worth(const PrizeState& state) const override {
        if (state.progress < RIPE) return 0;
        const int times = fruits_[static_cast<std::size_t>(state.kind) % fruits_.size()];
        return std::max<Chips>(1, state.stakes / SPINS * times);
    }

  private:
    std::vector<int> fruits_;
};

const bool entered = PersonalPrizes::all().add<Crop>("crop");

}  // namespace

}  // namespace server
