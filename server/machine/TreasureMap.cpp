#include <algorithm>
#include <array>
#include <stdexcept>
#include <vector>

#include "server/machine/PersonalPrize.h"

namespace server {

namespace {

constexpr int PIECES = 10;
constexpr std::array DRAGONS{10, 12};  // symbols: blue dragon, red dragon

// A map in ten pieces, which lines of dragons win. The player can claim it before it is complete; more pieces
// pay more.
class TreasureMap : public PersonalPrize {
  public:
    void read(const MachineJson& file) override {
        rewards_ = file.at("MapRewards").get<std::vector<Chips>>();
        neededLineLengths_ = file.at("MapDragons").get<std::vector<int>>();
        if (rewards_.size() != PIECES + 1 || neededLineLengths_.size() != PIECES + 1)
            throw std::runtime_error("\"MapRewards\" and \"MapDragons\" need " + std::to_string(PIECES + 1) +
                                     " values each");
    }
    int maxProgress() const override { return PIECES; }
    void addProgress(const Machine& machine, const Bet& bet, const Spin& spin,
                     PrizeState& state) const override;
    Chips payout(const PrizeState& state) const override {
        return rewards_[static_cast<std::size_t>(state.progress)];
    }

  private:
    static int longestDragonLine(const Machine& machine, const Spin& spin);

    // Both lists are indexed by the number of map pieces found.
    std::vector<Chips> rewards_;
    std::vector<int> neededLineLengths_;  // length of the line that wins the next piece
};

const bool registered = PersonalPrizes::all().add<TreasureMap>("map");

void TreasureMap::addProgress(const Machine& machine, const Bet& bet, const Spin& spin,
                              PrizeState& state) const {
    const auto piece = static_cast<std::size_t>(state.progress);
    const Chips minBet = piece < machine.jackpotMinBets.size() ? machine.jackpotMinBets[piece] : 0;
    if (bet.total >= minBet && longestDragonLine(machine, spin) >= neededLineLengths_[piece])
        ++state.progress;
}

// Returns the length of the longest winning line of dragons, or 0. The symbol on the first reel, which has no
// wilds, tells whether a line consists of dragons.
int TreasureMap::longestDragonLine(const Machine& machine, const Spin& spin) {
    int longest = 0;
    for (const LineWin& win : spin.lines) {
        const int row = machine.lines[static_cast<std::size_t>(win.line)].front();
        const int symbol = spin.reels[static_cast<std::size_t>(row * machine.columns)];
        if (std::ranges::count(DRAGONS, symbol) > 0) longest = std::max(longest, win.run);
    }
    return longest;
}

}  // namespace

}  // namespace server
