#include "server/hall/Prices.h"

#include <algorithm>
#include <array>

#include "server/machine/Bet.h"

namespace server {

const std::vector<StorePack>& storePacks() {
    static const std::vector<StorePack> packs = {
        {3'000, 0, 20}, {6'000, 0, 50}, {9'000, 0, 100}, {12'000, 0, 200},
        {0, 1, 20},     {0, 2, 50},     {0, 3, 100},     {0, 4, 200},
    };
    return packs;
}

const std::vector<Gift>& gifts() {
    static const std::vector<Gift> list = {
        {1, "Coffee", 500, 0},   {2, "Rose", 1000, 0},       {3, "Cupcake", 1000, 0},
        {4, "Balloon", 2000, 0}, {5, "Teddy bear", 5000, 0}, {6, "Champagne", 0, 2},
        {7, "Crown", 0, 5},      {8, "Diamond ring", 0, 10},
    };
    return list;
}

const std::vector<Chips>& dailyWheelPrizes() {
    static const std::vector<Chips> prizes = {4000, 10000, 6000, 20000, 5000, 40000, 8000, 100000};
    return prizes;
}

int videosLeft(Video kind, const std::vector<Video>& watched) {
    const int perDay = kind == Video::HallChips ? 5 : 1;
    return perDay - static_cast<int>(std::ranges::count(watched, kind));
}

Chips rewardMultiplier(int level) {
    if (level < 60) return betRatio(level);
    return level < 80 ? 10 : level < 100 ? 20 : 40;
}

Chips hourlyBonus(int level, int vipLevel) {
    constexpr int MAX_BONUS_LEVEL = 100;  // higher levels do not raise the bonus
    const Chips ordinary = 2000 + 200 * static_cast<Chips>(std::min(level, MAX_BONUS_LEVEL) / 5);
    return ordinary * vipHourlyBonusPercent(vipLevel) / 100;
}

int vipHourlyBonusPercent(int vipLevel) {
    constexpr std::array<int, 6> PERCENT = {100, 110, 120, 130, 150, 200};
    return PERCENT[static_cast<std::size_t>(std::clamp(vipLevel, 0, 5))];
}

}  // namespace server
