#include <algorithm>

#include "server/machine/PersonalPrize.h"

namespace server {

namespace {

constexpr int RIPE = 100;  // percent
constexpr int GROWTH = 2;  // percent a paid spin
constexpr int SPINS = RIPE / GROWTH;

// The field of the farms. It pays the average stake that it grew on, once for the first kind, six times
// for the last.
class Crop : public PersonalPrize {
  public:
    int complete() const override { return RIPE; }
    int kinds() const override { return 6; }

    void grow(const Machine&, const Stake& stake, const Spin&, PrizeState& state) const override {
        state.progress = std::min(RIPE, state.progress + GROWTH);
        state.stakes += stake.total;
    }

    Chips worth(const PrizeState& state) const override {
        return state.progress < RIPE ? 0 : std::max<Chips>(1, state.stakes / SPINS * (state.kind + 1));
    }
};

const bool entered = PersonalPrizes::all().add<Crop>("crop");

}  // namespace

}  // namespace server
