#pragma once

#include <cassert>
#include <string>
#include <vector>

#include "server/Protocol.h"
#include "server/hall/Calendar.h"
#include "server/hall/DailyQuests.h"
#include "server/hall/Prices.h"

namespace server {

inline constexpr int MAX_VIP_LEVEL = 5;
inline constexpr int BANKRUPT_BONUSES_PER_DAY = 3;
inline constexpr double FIRST_PAYMENT_OFFER_SECONDS = 24 * 3600;

// Rewards and quests that return each day.
struct DailyRewards {
    int bankruptBonusesLeft = BANKRUPT_BONUSES_PER_DAY;
    bool isWheelReady = true;
    std::vector<bool> packsTaken;  // by index in storePacks()
    std::vector<Video> videosWatched;
    DailyQuests quests;

    bool isPackTaken(std::size_t pack) const { return pack < packsTaken.size() && packsTaken[pack]; }
    void takePack(std::size_t pack);
};

// The player's account, without the progress at single machines.
struct Account {
    // Themed-world channel that the player uses, 0 = machines in a lobby. Not saved.
    int edition = 0;
    std::int64_t userId = 100001;
    std::string nickname = "Lucky Guest";
    std::string icon = "avatar_1.png";
    Chips chips = 500000;
    std::int64_t gems = 100;
    int level = 1;
    std::int64_t experience = 0;
    int vipLevel = 1;
    std::int64_t vipExperience = 0;
    bool hasPurchased = false;
    // End of the first-purchase offer, which doubles the store's chips. 0 = not offered yet.
    double firstPaymentUntil = 0;
    Timestamp hourlyBonusTakenAt;
    double doubleExperienceUntil = 0;
    bool doubleNextWin = false;  // from a watched video, for the next winning paid spin in normal play
    bool rateRewardTaken = false;
    int festivalGifts = 0;  // festival gifts that the player has found, but not opened

    DailyRewards daily;
    RewardDay rewardDay;
    // Wall-clock time at which the next daily rewards come. Not saved.
    double nextDayAt = 0;
    double wallClockOffset = 0;  // seconds; wall clock minus steady time; not saved

    std::int64_t experienceNeeded() const;
    bool playsThemedWorlds() const { return edition > 0; }
    int betRatio() const;  // always 1 in themed worlds
    Chips rewardMultiplier() const { return server::rewardMultiplier(level); }
    Chips hourlyBonus() const;
    std::int64_t vipExperienceNeeded() const;  // for the next tier, 0 = highest tier reached

    // Return the remaining seconds, or 0 if the time is over.
    double secondsToHourlyBonus(const Timestamp& moment) const;
    double doubleExperienceLeft(double now) const;

    // Resets the daily rewards if a new day has begun. Returns whether the rewards or the time of the next
    // ones changed.
    bool updateDay(const Timestamp& moment);

    // Starts the first-purchase offer, unless it was made before or the player has purchased.
    void offerFirstPayment(double now);
    bool isFirstPaymentOffered(double now) const {
        return secondsLeft(firstPaymentUntil, now, FIRST_PAYMENT_OFFER_SECONDS) > 0;
    }

    // Adds chips, or removes them if the amount is negative. The balance stays between 0 and MAX_CHIPS.
    void credit(Chips amount);
    void charge(Chips amount) {
        assert(amount <= chips);  // callers check the balance first
        credit(-amount);
    }
    void addGems(std::int64_t amount);

    // Returns the player's record for the host, which PlayerInfo::read() parses.
    Json playerRecord() const;

    // Returns the fields of a PLAYER_CHIPS message, already as texts.
    Json playerChipsFields() const;

    Json toJson() const;
    static Account fromJson(const Json& json);

  private:
    void readDailyRewards(const Json& json);
};

}  // namespace server
