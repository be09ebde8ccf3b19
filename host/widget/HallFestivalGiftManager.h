#pragma once

#include "engine/Engine.h"
#include "host/HostContext.h"
#include "host/HostEvents.h"

namespace host {

// Seasons of the hall. None is on unless the saved settings "HostFestival" or "HostChristmas" say so, and no
// presents are handed out: the box on the machine's bar then stays closed.
class HallFestivalGiftManager {
  public:
    static bool isFestivalActive() { return engine::Engine::get().store().getBool("HostFestival"); }
    static bool isChristmasActive() { return engine::Engine::get().store().getBool("HostChristmas"); }
    static int getFestivalGiftCountFromGames() { return 0; }
    static void requestGetFestivalGifts() {
        HostContext::get().nextFrame([] { events().post(GetFestivalGiftsMessage{}); });
    }
};

}  // namespace host
