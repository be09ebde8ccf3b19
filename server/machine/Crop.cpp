#include <algorithm>
#include <stdexcept>
#include <vector>

#include "server/machine/PersonalPrize.h"

namespace server {

namespace {

constexpr int COMPLETE_PERCENT = 100;  // percent
constexpr int PERCENT_PER_SPIN = 1;    // percent a paid spin: the player waits for each stage that it reaches
constexpr int SPINS_TO_COMPLETE = COMPLETE_PERCENT / PERCENT_PER_SPIN;

// The field of the farms. Its fruits addProgress in the order of "fruits" in the machine file, one after
// another; each pays the average bet that it grew on, so many times. The best one may be payout no more than
// the machine has to spare: somebody could bet much while it grows, and little on the others.
class Crop : public PersonalPrize {
  public:
    int maxProgress() const override { return COMPLETE_PERCENT; }
    int kindCount() const override { return static_cast<int>(fruits_.size()); }

    void read(const MachineJson& file) override {
        fruits_ = file.at("Server").at("fruits").get<std::vector<int>>();
        if (fruits_.empty()) throw std::runtime_error("nothing grows on the field");
    }

    void addProgress(const Machine&, const Bet& bet, const Spin&, PrizeState& state) const override {
        state.progress = std::min(COMPLETE_PERCENT, state.progress + PERCENT_PER_SPIN);
        state.totalBets += bet.total;
    }

    Chips payout(const PrizeState& state) const override {
        if (state.progress < COMPLETE_PERCENT) return 0;
        const int times = fruits_[static_cast<std::size_t>(state.kind) % fruits_.size()];
        return std::max<Chips>(1, state.totalBets / SPINS_TO_COMPLETE * times);
    }

  private:
    std::vector<int> fruits_;
};

const bool registered = PersonalPrizes::all().add<Crop>("crop");

}  // namespace

}  // namespace server
