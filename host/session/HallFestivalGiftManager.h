#pragma once

namespace host {

// Festivals decorate the lobby and hide gifts in the machines. Snow and gifts are active from December 15 to
// January 6, unless the settings "HostChristmas" and "HostFestival" override that.
class HallFestivalGiftManager {
  public:
    static bool isChristmasActive();
    static bool isFestivalActive();

    // Returns the number of gifts that the player found in machines and has not opened yet.
    static int getFestivalGiftCountFromGames();
    // Updates the number of found gifts from the server, which then sends "GetFestivalGiftsMessage".
    static void requestGetFestivalGifts();
};

}  // namespace host
