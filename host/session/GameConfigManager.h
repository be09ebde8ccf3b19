#pragma once

#include <cstdint>
#include <string>

namespace host {

// The game's configuration as the server offers it.
class GameConfigManager {
  public:
    static void loadConfig();                       // answered by RequestGameConfigMessage
    static double getVIPHourlyBonus(int vipLevel);  // 1.5 = half as much again
    static std::int64_t getBankruptMaxChips();      // who has no more chips is helped by the server
    static std::string getImageURLDomain() { return ""; }
};

}  // namespace host
