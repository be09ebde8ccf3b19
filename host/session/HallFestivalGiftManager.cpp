#include "host/session/HallFestivalGiftManager.h"

#include "engine/Engine.h"
#include "engine/base/Json.h"
#include "host/service/HostCommands.h"
#include "host/session/SessionManager.h"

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
    UserCommand::deal("festivalgifts", Json::object());
}

}  // namespace host
