#pragma once

#include "host/Types.h"

namespace host {

// Tasks that the casino rewards once. The only one the slots know is rating the game.
class GameHallChallengeListManager {
  public:
    static GameHallChallengeListManager& sharedInstance();

    // Players may be asked for a rating; the setting "HostOffersRating" turns it off.
    bool isRatingOffered() const;
    bool getIsTaskCompleted(int task) const;
    Chips getTaskReward(int task) const;
    // The server has paid for the rating: the player is told so and never asked again.
    void onRatingRewarded();
};

}  // namespace host
