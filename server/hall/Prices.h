#pragma once

#include <string>
#include <vector>

#include "server/Protocol.h"

namespace server {

struct StorePack {
    Chips chips;
    std::int64_t gems;
    std::string price;  // as shown; nothing is charged
    std::int64_t vipExperience;
};

struct Gift {
    int id;
    std::string name;
    Chips chips;
    std::int64_t gems;
};

inline constexpr Chips FIRST_PAYMENT_FACTOR = 2;  // on the chips of a first purchase, while it is offered
inline constexpr Chips FESTIVAL_GIFT = 3000;      // in each present that is found while a festival runs
inline constexpr Chips RATE_REWARD = 5000;
inline constexpr Chips POOR = 1000;                    // who has no more is helped
inline constexpr double DOUBLE_EXPERIENCE_TIME = 600;  // seconds that a watched video brings
inline constexpr int VIDEO_PAUSE = 120;                // seconds before the next one

enum class Video { HallChips = 1, DoubleWin = 10, DoubleExperience = 11 };

const std::vector<StorePack>& storePacks();
const std::vector<Gift>& gifts();
const std::vector<Chips>& dailyWheelPrizes();

inline constexpr double HOURLY_BONUS_PAUSE = 3600;  // seconds
Chips hourlyBonus(int level, int vipLevel);
int vipHourlyBonus(int vipLevel);  // in percent of the ordinary one

}  // namespace server
