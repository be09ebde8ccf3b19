#pragma once

#include <cstdint>
#include <string>

namespace host {

// Configuration of the game that the server provides.
class GameConfigManager {
  public:
    static void loadConfig();                       // answered by RequestGameConfigMessage
    static double getVIPHourlyBonus(int vipLevel);  // factor: 1.5 = 50 % more
    // Returns the most chips with which players get the bankrupt bonus. In themed worlds, those who can't pay
    // the smallest bet get it, too.
    static std::int64_t getBankruptMaxChips();
    static std::string getImageURLDomain() { return ""; }
};

}  // namespace host
