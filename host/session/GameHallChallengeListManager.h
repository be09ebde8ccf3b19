#pragma once

#include "host/Types.h"

namespace host {

// Tasks that the casino rewards once. There is only one: rating the game.
class GameHallChallengeListManager {
  public:
    static GameHallChallengeListManager& sharedInstance();

    // Whether players can be asked for a rating. The setting "HostOffersRating" disables it.
    bool isRatingOffered() const;
    bool getIsTaskCompleted(int task) const;
    Chips getTaskReward(int task) const;
    // Shows that the reward for the rating was paid.
    void onRatingRewarded();
};

}  // namespace host
