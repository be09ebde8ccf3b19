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

void HostScene::onEnter() {
    Scene::onEnter();
    // Delays loading until onEnter() has ended, because derived classes add their listeners there.
    if (entryTick_ == 0) after(0, [this] { showLoading(); });
}

void HostScene::onExit() {
    HallFlyCoinEffect::purgeInstance();
    Scene::onExit();
}

void HostScene::updateEntry() {
    showLoading();
    if (++entryTick_ == 1) events().post(GameBaseSceneNeedLoadUI{});
}

void HostScene::showLoading() {
    if (std::exchange(isLoadingShown_, true) || !loadingFunction_) return;
    engine::protectedCall([&] { loadingFunction_(true); });
}

}  // namespace host
