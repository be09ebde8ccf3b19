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

// Multiplies the chips of the store during the first-purchase offer.
inline constexpr Chips FIRST_PAYMENT_MULTIPLIER = 2;
inline constexpr Chips FESTIVAL_GIFT_CHIPS = 250;  // per gift found during a festival
inline constexpr Chips RATING_REWARD_CHIPS = 5000;
inline constexpr Chips BANKRUPT_MAX_CHIPS = 1000;  // for a bankrupt bonus; themed worlds can allow more
inline constexpr double DOUBLE_EXPERIENCE_SECONDS = 600;  // from a watched video
inline constexpr int VIDEO_COOLDOWN_SECONDS = 120;        // before the next video

enum class Video { HallChips = 1, DoubleWin = 10, DoubleExperience = 11 };
// Returns how many more videos of this kind are rewarded today.
int videosLeft(Video kind, const std::vector<Video>& watched);

// Returns the factor for most rewards and for the entry fees and prizes of tournaments. It grows with the
// smallest bets of the themed worlds; lobbies use the same factor, as the chips are the same.
Chips rewardMultiplier(int level);

// Packs, gifts and wheel prizes. The values are balanced: the store's packs bring less per day than all other
// rewards together, and the wheel brings more on average than one hourly bonus.
const std::vector<StorePack>& storePacks();
const std::vector<Gift>& gifts();
const std::vector<Chips>& dailyWheelPrizes();

inline constexpr double HOURLY_BONUS_COOLDOWN_SECONDS = 3600;
Chips hourlyBonus(int level, int vipLevel);
int vipHourlyBonusPercent(int vipLevel);  // of the ordinary bonus

}  // namespace server
