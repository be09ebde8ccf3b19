#include "Common/SmallHallScene.h"

#include "host/HostEvents.h"
#include "host/service/GameServiceClientManager.h"

namespace slots {

void SmallHallScene::init() {
    SlotsSmallHallInScriptScene::init();
    m_gameName = gameName();
    if (!m_gameName.empty()) {
        auto& clients = host::GameServiceClientManager::sharedInstance();
        clients.registerServiceClient(m_gameName);
        clients.setCurrentServiceClientName(m_gameName);
        setServiceClient(clients.serviceClientForName(m_gameName));
    }
    listen<host::GameBaseSceneNeedLoadUI>(host::events(), [this](const auto&) { loadUI(); });
    listen<host::SmallHallSceneNeedRefreshLayout>(host::events(),
                                                  [this](const auto&) { needRefreshLayout(); });
    onKey([this](engine::KeyEvent& event) {
        if (event.key != engine::Key::Back) return;
        event.stopPropagation();
        onBack();
    });
}

}  // namespace slots
