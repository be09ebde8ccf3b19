#include "host/session/GameSetting.h"

#include "host/HostEvents.h"
#include "host/service/CommandSender.h"
#include "host/session/SessionManager.h"

namespace host {

bool GameSetting::getIsServerConfigDownload() {
    return SessionManager::sharedManager().getServerConfigLoaded();
}

void GameSetting::requestServerConfig() {
    const auto finish = [](bool succeeded, const Json&) {
        if (succeeded) SessionManager::sharedManager().setServerConfigLoaded();
        events().post(DownloadServerFileDidFinishNotification{});
    };
    CommandSender::sharedInstance().send(server::HALL_ZONE, "serverconfig", Json::object(), finish);
}

}  // namespace host
