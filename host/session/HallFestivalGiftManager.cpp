#include "host/session/HallFestivalGiftManager.h"

#include "engine/Engine.h"

namespace host {

bool HallFestivalGiftManager::isChristmasActive() {
    return engine::Engine::get().store().getBool("HostChristmas", false);
}

}  // namespace host
