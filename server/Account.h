#pragma once

#include <cassert>
#include <string>
#include <vector>

#include "server/Protocol.h"
#include "server/hall/DailyQuests.h"

namespace server {

inline constexpr int HIGHEST_VIP = 5;
inline constexpr int BANKRUPT_BONUSES_A_DAY = 3;
inline constexpr double FIRST_PAYMENT_TIME = 24 * 3600;  // seconds that its offer holds

class ThemeWorlds;

// Everything that belongs to the player and not to one machine.
struct Account {
    std::int64_t userId = 100001;
    std::string nickname = "Lucky Guest";
    std::string icon = "avatar_1.png";
    Chips chips = 500000;
    std::int64_t gems = 100;
    int level = 1;
    std::int64_t experience = 0;
    int vipLevel = 1;
    std::int64_t vipExperience = 0;
    bool paid = false;
    double firstPaymentUntil = 0;      // until then a first purchase counts twice; 0 = never offered yet
    std::vector<double> packsReadyAt;  // server times from which the store's packs can be taken again
    int bankruptLeft = BANKRUPT_BONUSES_A_DAY;  // bankruptcy bonuses left today
    double hourlyBonusAt = 0;                   // server time at which the next one is ready
    std::int64_t bonusDay = -1;                 // day that bankruptLeft and the daily wheel belong to
    bool dailyWheelReady = true;
    double doubleExperienceUntil = 0;
    bool doubleNextWin = false;  // a watched video doubles the next winning paid spin
    bool rateRewardTaken = false;
    int festivalGifts = 0;  // found and not opened yet
    DailyQuests quests;
    Json endedRaces = Json::array();      // whose result the player has not seen yet, the oldest first
    const ThemeWorlds* worlds = nullptr;  // that are played now, null = machines in a lobby; not saved

    std::int64_t experienceNeeded() const;
    int betRatio() const;
    // All that is given away counts so many times: it lasts as long at every level, whatever a spin costs
    // there.
    Chips presentFactor() const;
    Chips hourlyBonus() const;
    std::int64_t vipNeed() const;  // for the next tier; 0 = there is none

    // Seconds left, 0 = none.
    double hourlyBonusIn(double now) const;
    double doubleExperienceLeft(double now) const;
    double packIn(std::size_t pack, double now) const;
    // It comes again at midnight.
    void takePack(std::size_t pack, double now);

    // Offers more for a first purchase, once.
    void offerFirstPayment(double now);
    bool isFirstPaymentOffered(double now) const { return !paid && now < firstPaymentUntil; }

    // Chips and gems stay between 0 and the largest amount that every client can show.
    void credit(Chips amount);
    void charge(Chips amount) {
        assert(amount <= chips);  // who charges has looked
        credit(-amount);
    }
    void addGems(std::int64_t amount);

    // What the host knows of the player; PlayerInfo::read() takes it over.
    Json record() const;

    // What "UpdateUserInfoVariableMessage" tells, already as texts.
    Json roomVariables() const;

    Json toJson() const;
    static Account fromJson(const Json& json);
};

}  // namespace server
