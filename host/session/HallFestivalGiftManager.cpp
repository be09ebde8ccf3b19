#include "host/session/HallFestivalGiftManager.h"

#include "engine/Engine.h"
#include "host/HostContext.h"
#include "host/service/CommandDesk.h"
#include "host/session/SessionManager.h"
#include "server/Protocol.h"

namespace host {

bool HallFestivalGiftManager::isChristmasActive() {
    return engine::Engine::get().store().getBool("HostChristmas", false);
}

bool HallFestivalGiftManager::isFestivalActive() {
    return engine::Engine::get().store().getBool("HostFestival", false);
}

int HallFestivalGiftManager::getFestivalGiftCountFromGames() {
    const auto* player = SessionManager::sharedManager().getPlayerInfo();
    return player ? player->getFestivalGiftCount() : 0;
}

void HallFestivalGiftManager::requestGetFestivalGifts() {
    HostContext::get().commands().send(server::SLOTS_ZONE, "festivalgifts");
}

}  // namespace host
