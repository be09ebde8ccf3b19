#include "host/session/GameSetting.h"

#include "host/HostContext.h"
#include "host/HostEvents.h"
#include "host/service/CommandSender.h"
#include "host/session/SessionManager.h"

namespace host {

bool GameSetting::getIsServerConfigDownload() {
    return HostContext::get().session().getServerConfigLoaded();
}

void GameSetting::requestServerConfig() {
    const auto finish = [](bool succeeded, const Json&) {
        if (succeeded) HostContext::get().session().setServerConfigLoaded();
        events().post(DownloadServerFileDidFinishNotification{});
    };
    HostContext::get().commands().send(server::HALL_ZONE, "serverconfig", Json::object(), finish);
}

}  // namespace host
