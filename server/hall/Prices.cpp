#include "server/hall/Prices.h"

#include <algorithm>
#include <array>

namespace server {

const std::vector<StorePack>& storePacks() {
    static const std::vector<StorePack> packs = {
        {20'000, 0, 20}, {40'000, 0, 50}, {60'000, 0, 100}, {100'000, 0, 200},
        {0, 1, 20},      {0, 2, 50},      {0, 3, 100},      {0, 4, 200},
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
    static const std::vector<Chips> prizes = {2000, 5000, 3000, 10000, 2500, 20000, 4000, 50000};
    return prizes;
}

double secondsLeft(double until, double now, double most) {
    const double left = until - now;
    return left > 0 && left <= most ? left : 0;
}

Chips hourlyBonus(int level, int vipLevel) {
    const Chips ordinary = 1000 + 500 * static_cast<Chips>(level / 5);  // most levels leave it as it is
    return ordinary * vipHourlyBonus(vipLevel) / 100;
}

int vipHourlyBonus(int vipLevel) {
    constexpr std::array<int, 6> PERCENT = {100, 110, 120, 130, 150, 200};
    return PERCENT[static_cast<std::size_t>(std::clamp(vipLevel, 0, 5))];
}

}  // namespace server
