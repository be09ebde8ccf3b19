#include "host/scenes/HostScene.h"

#include "engine/base/ErrorHandler.h"
#include "host/HostEvents.h"
#include "host/service/GameServiceClientManager.h"
#include "host/session/SessionManager.h"
#include "host/widget/HallFlyCoinEffect.h"

namespace host {

void HostScene::init() {
    Scene::init();
    listen<SetFakeChipNumMessage>(events(), [](const SetFakeChipNumMessage& message) {
        const Chips bonus = SessionManager::sharedManager().getLevelUpChips();
        HallFlyCoinEffect::sharedInstance().hideChips(message.chips.value_or(bonus));
    });
}

void HostScene::setZone(const std::string& name) {
    m_gameName = name;
    auto& clients = GameServiceClientManager::sharedInstance();
    clients.registerServiceClient(name);
    clients.setCurrentServiceClientName(name);
    client_ = clients.serviceClientForName(name);
    wasLoggedIn_ = false;
}

void HostScene::exitRoom(const std::string& room) {
    if (client_) client_->exitRoom(room);
}

void HostScene::onExit() {
    HallFlyCoinEffect::purgeInstance();
    Scene::onExit();
}

void HostScene::build() {
    isBuilt_ = true;
    if (loadingFunction_) engine::protectedCall([&] { loadingFunction_(true); });
    events().post(GameBaseSceneNeedLoadUI{});
}

}  // namespace host
