#include "host/session/HallFestivalGiftManager.h"

#include "engine/Engine.h"
#include "engine/base/Json.h"
#include "host/platform/TimeUtility.h"
#include "host/service/HostCommands.h"
#include "host/session/SessionManager.h"

namespace host {

namespace {

bool isChristmasTime() {
    const std::string today = TimeUtility::getFormattedTimeString(TimeUtility::getTimeStamp());
    const std::string day = today.substr(today.find('-') + 1);
    return day >= "12-15" || day <= "01-06";
}

}  // namespace

bool HallFestivalGiftManager::isChristmasActive() {
    return engine::Engine::get().store().getBool("HostChristmas", isChristmasTime());
}

bool HallFestivalGiftManager::isFestivalActive() {
    return engine::Engine::get().store().getBool("HostFestival", isChristmasTime());
}

int HallFestivalGiftManager::getFestivalGiftCountFromGames() {
    const auto* player = SessionManager::sharedManager().getPlayerInfo();
    return player ? player->getFestivalGiftCount() : 0;
}

void HallFestivalGiftManager::requestGetFestivalGifts() {
    UserCommand::request("festivalgifts", Json::object());
}

}  // namespace host
