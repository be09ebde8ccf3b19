#pragma once

#include <cstdint>
#include <string>

namespace host {

// Values of the game that the server defines.
class GameConfigManager {
  public:
    static void loadConfig();                       // posts RequestGameConfigMessage
    static double getVIPHourlyBonus(int vipLevel);  // factor: 1.5 = 50 % more
    // Returns the most chips with which players get the bankrupt bonus. In themed worlds, those who can't pay
    // the smallest bet get it, too.
    static std::int64_t getBankruptMaxChips();
    static std::string getImageURLDomain() { return ""; }
};

}  // namespace host
