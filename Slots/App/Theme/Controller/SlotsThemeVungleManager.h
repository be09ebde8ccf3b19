#pragma once

#include "Common/Prelude.h"
#include "host/HostEvents.h"

namespace slots {

// Rewarded videos as the hall offers them.
class SlotsThemeVungleManager {
  public:
    enum VungleCode { VIEWSTART = 0, VIEWED, UNVIEWED, FINISHED, FAILED, VIEWENABLE, VIEWUNABLE };
    enum BonusPos { HALL = 1, STORE_CHIPS, STORE_GEMS, BROKE };

    // The button is there: for players who have not paid much, while a video is left today.
    static bool getVideoVisible();
    // And can be pressed.
    static bool getVideoAdState(bool isWanted);
    static int getVideoCountLeft();
    static int getIntervalLeft();  // seconds until the next video

    // A video has ended, one way or another.
    static void receiveVideoAdMessage(const host::VungleMessageInScript& event);
    static void flyVideoCoin(Chips amount);
};

}  // namespace slots
