#include "host/session/GameConfigManager.h"

#include <algorithm>
#include <array>

#include "host/HostContext.h"
#include "host/HostEvents.h"
#include "host/session/SessionManager.h"

namespace host {

int GameConfigManager::getTimestamp() {
    return HostContext::get().session().getConfigTimestamp();
}

void GameConfigManager::loadConfig() {
    HostContext::get().nextFrame([] {
        HostContext::get().session().setConfigTimestamp(static_cast<int>(HostContext::get().now()));
        events().post(RequestGameConfigMessage{});
    });
}

double GameConfigManager::getVIPHourlyBonus(int vipLevel) {
    constexpr std::array<double, 6> FACTORS = {1, 1.1, 1.2, 1.3, 1.5, 2};
    return FACTORS[static_cast<std::size_t>(std::clamp(vipLevel, 0, 5))];
}

}  // namespace host
