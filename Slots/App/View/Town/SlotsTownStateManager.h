#pragma once

#include <array>

#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"

namespace slots {

// Ways instead of lines: the player buys reels. Played reels take any row, the others the middle one.
class SlotsTownStateManager : public SlotsBaseStateManager {
  public:
    void init() override;
    void checkFreespinInResult(int newFreeSpins) override;

    int spinLines() const override { return isBonusBetActive ? BONUS_BET_LINES : betSelection.lines(); }
    int creditsPerSpin() const override;
    int getMaxLineCount() const override;
    int getLineCount() const override;
    int getLinePoints(int line, int column) const override;

    // Free spins that the dish brings, from 1.
    int freeSpinsForDish(int dish) const;
    // The player has chosen it; the series that it was won for begins.
    void startFeatureGame(int dish);
    void resumeSpinResult() override;
    // Dish chosen, 1 to 5, 0 outside free spins.
    int fsSelectedId() const { return freeSpins_ ? freeSpins_->choice : 0; }

    bool isBonusBetActive = false;
    int redPacket = 0;
    int freeSpinMult = 0;

  protected:
    void applyFeature(std::optional<int> mode, const std::vector<int>& strips) override;
    void restoreFeature(int mode, const std::vector<int>& strips) override;

  private:
    static constexpr int REEL_COUNT = 5;
    static constexpr int BONUS_BET_LINES = 6;  // tells the server of the bonus bet
    using Way = std::array<int, REEL_COUNT>;   // row of each reel, from 0

    void initPayTable();

    std::vector<Way> winLinesTable_;  // in the server's order
    int resumedBonusSpins_ = 0;       // the bonus bet's, when its series is played on in a later visit
};

SlotsTownStateManager& townState();

}  // namespace slots
