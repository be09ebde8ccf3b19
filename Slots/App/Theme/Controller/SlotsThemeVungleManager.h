#pragma once

#include "Common/Prelude.h"
#include "host/HostEvents.h"

namespace slots {

// Rewarded videos in the halls of the themed worlds.
class SlotsThemeVungleManager {
  public:
    enum VungleCode { VIEWSTART = 0, VIEWED, UNVIEWED, FINISHED, FAILED, VIEWENABLE, VIEWUNABLE };
    enum BonusPos { HALL = 1, STORE_CHIPS, STORE_GEMS, BROKE };

    // Whether the video button is shown. It disappears when no videos are left for today.
    static bool getVideoVisible();
    // Whether the video button can be pressed.
    static bool getVideoAdState(bool isWanted);
    static int getVideoCountLeft();
    static int getIntervalLeft();  // seconds until the next video

    // Called when a video was watched or cancelled.
    static void receiveVideoAdMessage(const host::VungleMessageInScript& event);
    static void flyVideoCoin(Chips amount);
};

}  // namespace slots
