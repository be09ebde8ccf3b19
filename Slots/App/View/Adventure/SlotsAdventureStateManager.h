#pragma once

#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"

namespace slots {

// State of the machines with two dragons: free spins of the red or the blue dragon, and the player's treasure
// map.
class SlotsAdventureStateManager : public SlotsBaseStateManager {
  public:
    // Values as sent by the server.
    enum FeatureMode { RedDragon, BlueDragon };

    void spinWebCompleted(const SpinResult& result) override;
    void restoreFreeSpinCount(const RoomState& info) override;
    void resumeSpinResult() override;

    // Dragon of the current free spins, from the spin that wins them. Empty in normal play.
    std::optional<int> featureMode;
    std::vector<int> featureStrips;  // columns from 0 that get eggs or are frozen
    int userJackpotPercent = 0;      // number of map pieces, despite the name; 10 is a full map
    int winCount = 0;                // consecutive winning spins
    int loseCount = 0;

  protected:
    // Returns the strip of a dragon's free spins, or without `wantedFeature` the usual one.
    const std::vector<int>* displayStrip(int column, std::optional<int> wantedFeature) const override;
    void applyFeature(std::optional<int> mode, const std::vector<int>& strips) override;
    // Restores only which dragon is active: the next result contains the frozen columns.
    void restoreFeature(int mode, const std::vector<int>&) override { applyFeature(mode, {}); }
};

SlotsAdventureStateManager& adventureState();

}  // namespace slots
