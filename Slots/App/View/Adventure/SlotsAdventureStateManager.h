#pragma once

#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"

namespace slots {

// Free spins of the red or the blue dragon, and the player's collect map.
class SlotsAdventureStateManager : public SlotsBaseStateManager {
  public:
    // As the server counts them.
    enum FeatureMode { RedDragon, BlueDragon };

    void spinWebCompleted(const SpinResult& result) override;
    void restoreFreeSpinCount(const RoomState& info) override;
    void resumeSpinResult() override;

    // The dragon whose free spins run, from the spin that wins them; nothing in normal play.
    std::optional<int> featureMode;
    std::vector<int> featureStrips;  // columns, from 0, that it takes: eggs fall on them, or they are frozen
    int userJackpotPercent = 0;      // pieces of the map, 10 = full
    int winCount = 0;                // spins in a row that won
    int loseCount = 0;

  protected:
    // Reels turn the strips of the dragon whose feature runs.
    const std::vector<int>* displayStrip(int column, std::optional<int> wantedFeature) const override;
    void applyFeature(std::optional<int> mode, const std::vector<int>& strips) override;
    // Which columns were frozen the next result tells.
    void restoreFeature(int mode, const std::vector<int>&) override { applyFeature(mode, {}); }
};

SlotsAdventureStateManager& adventureState();

}  // namespace slots
