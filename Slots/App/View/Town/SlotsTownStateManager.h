#pragma once

#include <array>

#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"

namespace slots {

// State of a machine with ways instead of lines, on which the player buys reels. The ways use every row of
// the played reels, and the middle row of the others.
class SlotsTownStateManager : public SlotsBaseStateManager {
  public:
    void init() override;
    void checkFreespinInResult(int newFreeSpins) override;

    int spinLines() const override { return isBonusBetActive ? BONUS_BET_LINES : betSelection.lines(); }
    int creditsPerSpin() const override;
    int getMaxLineCount() const override;
    int getLineCount() const override;
    int getLinePoints(int line, int column) const override;

    // Returns the number of free spins that a dish brings. Players choose one of five dishes, which count
    // from 1.
    int freeSpinsForDish(int dish) const;
    // Starts the pending free spins with the chosen dish.
    void startFeatureGame(int dish);
    void resumeSpinResult() override;
    // Returns the chosen dish from 1 to 5, or 0 if none is chosen.
    int fsSelectedId() const { return freeSpins_ ? freeSpins_->choice : 0; }

    bool isBonusBetActive = false;
    int redPacket = 0;
    int freeSpinMult = 0;

  protected:
    void applyFeature(std::optional<int> mode, const std::vector<int>& strips) override;
    void restoreFeature(int mode, const std::vector<int>& strips) override;

  private:
    static constexpr int REEL_COUNT = 5;
    static constexpr int BONUS_BET_LINES = 6;  // number of lines that means the bonus bet in a request
    using Way = std::array<int, REEL_COUNT>;   // row of each reel, from 0

    void initPayTable();

    std::vector<Way> winLinesTable_;  // in the server's order
    int resumedBonusSpins_ = 0;       // extra free spins of the bonus bet in a series resumed after re-entry
};

SlotsTownStateManager& townState();

}  // namespace slots
