#pragma once

namespace host {

// Festivals dress the halls up and hide presents in the machines. None runs by default: the settings
// "HostChristmas" and "HostFestival" bring the snow and the presents.
class HallFestivalGiftManager {
  public:
    static bool isChristmasActive();
    static bool isFestivalActive();

    // Presents found in the machines and not opened yet.
    static int getFestivalGiftCountFromGames();
    // Answered by "GetFestivalGiftsMessage".
    static void requestGetFestivalGifts();
};

}  // namespace host
