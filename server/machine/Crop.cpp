#include <algorithm>
#include <stdexcept>
#include <vector>

#include "server/machine/PersonalPrize.h"

namespace server {

namespace {

constexpr int COMPLETE_PERCENT = 100;
constexpr int PERCENT_PER_SPIN = 1;  // small steps, so that the client shows each stage of growth
constexpr int SPINS_TO_COMPLETE = COMPLETE_PERCENT / PERCENT_PER_SPIN;

// The crop of the farm machines: a prize that grows with each paid spin until it is ripe. There are several
// fruits, which grow one after another in the order of "fruits" in the machine file. Each pays the average
// bet of its spins, times its factor. The highest factor must fit into the machine's RTP, since a player
// could bet high only while that fruit grows.
class Crop : public PersonalPrize {
  public:
    int maxProgress() const override { return COMPLETE_PERCENT; }
    int kindCount() const override { return static_cast<int>(payoutFactors_.size()); }

    void read(const MachineJson& file) override {
        payoutFactors_ = file.at("Server").at("fruits").get<std::vector<int>>();
        if (payoutFactors_.empty()) throw std::runtime_error("\"fruits\" is empty");
    }

    void addProgress(const Machine&, const Bet& bet, const Spin&, PrizeState& state) const override {
        state.progress = std::min(COMPLETE_PERCENT, state.progress + PERCENT_PER_SPIN);
        state.totalBets += bet.total;
    }

    Chips payout(const PrizeState& state) const override {
        if (state.progress < COMPLETE_PERCENT) return 0;
        const int factor = payoutFactors_[static_cast<std::size_t>(state.kind) % payoutFactors_.size()];
        return std::max<Chips>(1, state.totalBets / SPINS_TO_COMPLETE * factor);
    }

  private:
    std::vector<int> payoutFactors_;
};

const bool registered = PersonalPrizes::all().add<Crop>("crop");

}  // namespace

}  // namespace server
