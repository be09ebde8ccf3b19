#include "host/session/GameSetting.h"

#include "host/HostContext.h"
#include "host/HostEvents.h"
#include "host/session/SessionManager.h"

namespace host {

bool GameSetting::getIsServerConfigDownload() {
    return HostContext::get().session().getServerConfigLoaded();
}

void GameSetting::requestServerConfig() {
    HostContext::get().nextFrame([] {
        HostContext::get().session().setServerConfigLoaded();
        events().post(DownloadServerFileDidFinishNotification{});
    });
}

}  // namespace host
