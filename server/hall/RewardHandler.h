#pragma once

#include "server/CommandTable.h"
#include "server/ServerState.h"

namespace server {

// What the application around the game asks for: bonuses, purchases, presents, the profile.
class HostDesk {
  public:
    explicit HostDesk(World& world) : world_(world) {}

    void addCommands(CommandTable& table);

  private:
    Refusal bankruptBonus(const Parameters& parameters, Reply& reply);
    Refusal rateReward(const Parameters& parameters, Reply& reply);
    Refusal specialBonusTime(const Parameters& parameters, Reply& reply);
    Refusal specialBonus(const Parameters& parameters, Reply& reply);
    Refusal purchase(const Parameters& parameters, Reply& reply);
    Refusal videoWatched(const Parameters& parameters, Reply& reply);
    Refusal dailyWheel(const Parameters& parameters, Reply& reply);
    Refusal quests(const Parameters& parameters, Reply& reply);
    Refusal claimQuest(const Parameters& parameters, Reply& reply);
    Refusal festivalGifts(const Parameters& parameters, Reply& reply);
    Refusal openFestivalGift(const Parameters& parameters, Reply& reply);

    Chips leastStake() const;  // for all lines, where the player is now

    World& world_;
};

}  // namespace server
