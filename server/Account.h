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
inline constexpr double FIRST_PAYMENT_OFFER_SECONDS = 24 * 3600;  // seconds that its offer holds

// What every day brings anew.
struct DailyRewards {
    int bankruptBonusesLeft = BANKRUPT_BONUSES_PER_DAY;
    bool isWheelReady = true;
    std::vector<bool> packsTaken;  // of the store
    std::vector<Video> videosWatched;
    DailyQuests quests;

    bool isPackTaken(std::size_t pack) const { return pack < packsTaken.size() && packsTaken[pack]; }
    void takePack(std::size_t pack);
};

// Everything that belongs to the player and not to one machine.
struct Account {
    int edition = 0;  // channel of the themed worlds that he plays, 0 = machines in a lobby; not saved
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
    double firstPaymentUntil = 0;  // until then chips of the store count twice; 0 = never offered yet
    Timestamp hourlyBonusTakenAt;
    double doubleExperienceUntil = 0;
    bool doubleNextWin = false;  // a watched video doubles the next winning paid spin
    bool rateRewardTaken = false;
    int festivalGifts = 0;  // found and not opened yet

    DailyRewards daily;
    RewardDay rewardDay;
    double nextDayAt = 0;        // when the player's clock shows that, the next ones come; not saved
    double wallClockOffset = 0;  // of the seconds that pass evenly; not saved

    std::int64_t experienceNeeded() const;
    bool playsThemedWorlds() const { return edition > 0; }
    int betRatio() const;  // 1 in worlds, whose bets have none
    Chips rewardMultiplier() const { return server::rewardMultiplier(level); }
    Chips hourlyBonus() const;
    std::int64_t vipExperienceNeeded() const;  // for the next tier; 0 = there is none

    // Seconds left, 0 = none.
    double secondsToHourlyBonus(const Timestamp& moment) const;
    double doubleExperienceLeft(double now) const;

    // Brings the presents of a new day. False when nothing has changed, nor when the next ones come.
    bool updateDay(const Timestamp& moment);

    // Offers more for a first purchase, once.
    void offerFirstPayment(double now);
    bool isFirstPaymentOffered(double now) const {
        return secondsLeft(firstPaymentUntil, now, FIRST_PAYMENT_OFFER_SECONDS) > 0;
    }

    // Chips and gems stay between 0 and the largest amount that every client can show.
    void credit(Chips amount);
    void charge(Chips amount) {
        assert(amount <= chips);  // who charges has looked
        credit(-amount);
    }
    void addGems(std::int64_t amount);

    // What the host knows of the player; PlayerInfo::read() takes it over.
    Json playerRecord() const;

    // What PLAYER_CHIPS tells, already as texts.
    Json playerChipsFields() const;

    Json toJson() const;
    static Account fromJson(const Json& json);

  private:
    void readDailyRewards(const Json& json);
};

}  // namespace server
