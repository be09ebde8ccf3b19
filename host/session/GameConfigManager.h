#pragma once

#include <string>

namespace host {

// The game's configuration as the server offers it.
class GameConfigManager {
  public:
    static void loadConfig();                       // answered by RequestGameConfigMessage
    static double getVIPHourlyBonus(int vipLevel);  // 1.5 = half as much again
    static std::string getImageURLDomain() { return ""; }
};

}  // namespace host
