#include "host/session/GameConfigManager.h"

#include "engine/Engine.h"
#include "host/HostContext.h"
#include "host/HostEvents.h"
#include "host/session/SessionManager.h"
#include "server/hall/Prices.h"

namespace host {

void GameConfigManager::loadConfig() {
    engine::Engine::get().director().defer([] {
        SessionManager::sharedManager().setConfigTimestamp(static_cast<int>(HostContext::get().now()));
        events().post(RequestGameConfigMessage{});
    });
}

std::int64_t GameConfigManager::getBankruptMaxChips() {
    return server::BANKRUPT_MAX_CHIPS;
}

double GameConfigManager::getVIPHourlyBonus(int vipLevel) {
    return server::vipHourlyBonusPercent(vipLevel) / 100.0;
}

}  // namespace host
