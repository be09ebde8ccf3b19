#include "host/ads/VunglePub.h"

#include <algorithm>
#include <cmath>

#include "engine/Engine.h"
#include "host/HostContext.h"
#include "host/session/SessionManager.h"
#include "server/hall/Prices.h"

namespace host {

namespace {

constexpr const char* LAST_VIDEO_KEY = "HostLastVideoAt";

engine::KeyValueStore& store() {
    return engine::Engine::get().store();
}

}  // namespace

int VunglePub::getIntervalLeft() const {
    const double since =
        HostContext::get().now() - store().getReal(LAST_VIDEO_KEY, -server::VIDEO_COOLDOWN_SECONDS);
    if (since < 0) return 0;  // if the device's clock was set back
    return std::max(0, static_cast<int>(std::ceil(server::VIDEO_COOLDOWN_SECONDS - since)));
}

int VunglePub::getAdCount() const {
    return SessionManager::sharedManager().getVideosLeft(server::Video::HallChips);
}

void VunglePub::setPlayTime() {
    store().set(LAST_VIDEO_KEY, HostContext::get().now());
}

}  // namespace host
