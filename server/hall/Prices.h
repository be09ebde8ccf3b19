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

inline constexpr Chips FIRST_PAYMENT_FACTOR = 2;  // on the store's chips, while a first purchase is offered
inline constexpr Chips FESTIVAL_GIFT = 250;       // in each present that is found while a festival runs
inline constexpr Chips RATE_REWARD = 5000;
inline constexpr Chips POOR = 1000;                    // who has no more is helped
inline constexpr double DOUBLE_EXPERIENCE_TIME = 600;  // seconds that a watched video brings
inline constexpr int VIDEO_PAUSE = 120;                // seconds before the next one

enum class Video { HallChips = 1, DoubleWin = 10, DoubleExperience = 11 };
// Of which the player is rewarded today, after those that he has watched.
int videosLeft(Video kind, const std::vector<Video>& watched);

// All that is given away counts so many times, and so do a tournament's cost and prizes: they grow as the
// least stakes do, in the worlds to the end. A lobby gives as much, for the chips are the same.
Chips presentFactor(int level);

// The store gives less a day than all else together, and the wheel more than an hour does.
const std::vector<StorePack>& storePacks();
const std::vector<Gift>& gifts();
const std::vector<Chips>& dailyWheelPrizes();

inline constexpr double HOURLY_BONUS_PAUSE = 3600;  // seconds
Chips hourlyBonus(int level, int vipLevel);
int vipHourlyBonus(int vipLevel);  // in percent of the ordinary one

}  // namespace server
