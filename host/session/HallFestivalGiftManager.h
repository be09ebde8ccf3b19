#pragma once

namespace host {

// Festivals dress the halls up and hide presents in the machines. Snow and presents come from December 15 to
// January 6; the settings "HostChristmas" and "HostFestival", where there are any, know better.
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
