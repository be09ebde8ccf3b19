#pragma once

namespace host {

// Festivals dress the halls up. The setting "HostChristmas" brings the snow.
class HallFestivalGiftManager {
  public:
    static bool isChristmasActive();
};

}  // namespace host
