#pragma once

#include <string>
#include <vector>

#include "server/Protocol.h"

namespace server {

struct StorePack {
    Chips chips;
    std::int64_t gems;
    std::int64_t vipExperience;
};

struct Gift {
    int id;
    std::string name;
    Chips chips;
    std::int64_t gems;
};

inline constexpr Chips FIRST_PAYMENT_MULTIPLIER =
    2;                                             // on the store's chips, while a first purchase is offered
inline constexpr Chips FESTIVAL_GIFT_CHIPS = 250;  // in each present that is found while a festival runs
inline constexpr Chips RATING_REWARD_CHIPS = 5000;
inline constexpr Chips BANKRUPT_MAX_CHIPS = 1000;         // who has no more is helped
inline constexpr double DOUBLE_EXPERIENCE_SECONDS = 600;  // seconds that a watched video brings
inline constexpr int VIDEO_COOLDOWN_SECONDS = 120;        // seconds before the next one

enum class Video { HallChips = 1, DoubleWin = 10, DoubleExperience = 11 };
// Of which the player is rewarded today, after those that he has watched.
int videosLeft(Video kind, const std::vector<Video>& watched);

// All that is given away counts so many times, and so do a tournament's cost and prizes: they grow as the
// least stakes do, in the worlds to the end. A lobby gives as much, for the chips are the same.
Chips rewardMultiplier(int level);

// The store gives less a day than all else together, and the wheel more than an hour does.
const std::vector<StorePack>& storePacks();
const std::vector<Gift>& gifts();
const std::vector<Chips>& dailyWheelPrizes();

inline constexpr double HOURLY_BONUS_COOLDOWN_SECONDS = 3600;  // seconds
Chips hourlyBonus(int level, int vipLevel);
int vipHourlyBonusPercent(int vipLevel);  // in percent of the ordinary one

}  // namespace server
