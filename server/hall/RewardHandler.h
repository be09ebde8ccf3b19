#pragma once

#include "server/CommandTable.h"
#include "server/ServerState.h"

namespace server {

// Handles the commands of the hall: bonuses, purchases, videos, quests and festival gifts.
class RewardHandler {
  public:
    explicit RewardHandler(ServerState& state) : state_(state) {}

    void addCommands(CommandTable& table);

  private:
    CommandError bankruptBonus(const Parameters& parameters, Reply& reply);
    CommandError rateReward(const Parameters& parameters, Reply& reply);
    CommandError specialBonusTime(const Parameters& parameters, Reply& reply);
    CommandError specialBonus(const Parameters& parameters, Reply& reply);
    CommandError purchase(const Parameters& parameters, Reply& reply);
    CommandError videoWatched(const Parameters& parameters, Reply& reply);
    CommandError dailyWheel(const Parameters& parameters, Reply& reply);
    CommandError quests(const Parameters& parameters, Reply& reply);
    CommandError claimQuest(const Parameters& parameters, Reply& reply);
    CommandError festivalGifts(const Parameters& parameters, Reply& reply);
    CommandError openFestivalGift(const Parameters& parameters, Reply& reply);

    // Returns the lowest total bet in themed worlds, or for all lines of the first playable machine in the
    // catalogue.
    Chips minTotalBet() const;

    ServerState& state_;
};

}  // namespace server
