#include "host/session/GameConfigManager.h"

#include "host/HostContext.h"
#include "host/HostEvents.h"
#include "host/session/SessionManager.h"
#include "server/hall/Prices.h"

namespace host {

void GameConfigManager::loadConfig() {
    HostContext::get().nextFrame([] {
        HostContext::get().session().setConfigTimestamp(static_cast<int>(HostContext::get().now()));
        events().post(RequestGameConfigMessage{});
    });
}

std::int64_t GameConfigManager::getPoorLimit() {
    return server::POOR;
}

double GameConfigManager::getVIPHourlyBonus(int vipLevel) {
    return server::vipHourlyBonus(vipLevel) / 100.0;
}

}  // namespace host
