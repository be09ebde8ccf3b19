#include "Common/BaseGameScene.h"

#include "Common/GameLog.h"
#include "host/HostEvents.h"
#include "host/platform/ScriptProxy.h"
#include "host/service/GameServiceClientManager.h"

namespace slots {

void BaseGameScene::init() {
    GameBaseScene::init();
    printAppStateFunctionCallLog("- BaseGameScene:ctor");
    m_gameName = gameName();
    if (!m_gameName.empty()) bindServiceClient();
    listenToHost();
}

void BaseGameScene::bindServiceClient() {
    auto& clients = host::GameServiceClientManager::sharedInstance();
    clients.registerServiceClient(m_gameName);
    clients.setCurrentServiceClientName(m_gameName);
    setServiceClient(clients.serviceClientForName(m_gameName));
    publicResponses_ = std::make_unique<PublicResponseHandler>(m_gameName);
    publicResponses_->registerHandlers();
}

void BaseGameScene::listenToHost() {
    auto& events = host::events();
    listen<host::GameBaseSceneNeedLoadUI>(events, [this](const auto&) { loadUI(); });
    listen<host::GameBaseSceneNeedReenterRoom>(events, [this](const auto&) { reenterRoom(); });
    listen<host::ReceiveLoginGameSucceedMessage>(events, [this](const auto&) { onLoginSucceed(); });
    listen<host::BackInGameMessage>(events, [this](const auto&) { onExitGameRoom(); });
    listen<host::BackInSmallHallMessage>(events, [this](const auto&) { backToGameHall(); });
    listen<host::TouchBannerInHallMessage>(events, [this](const host::TouchBannerInHallMessage& event) {
        if (event.room) onEnterGameRoom(*event.room);
    });
}

void BaseGameScene::onEnter() {
    GameBaseScene::onEnter();
    printAppStateFunctionCallLog("- BaseGameScene:onEnter");
}

void BaseGameScene::onExit() {
    GameBaseScene::onExit();
    printAppStateFunctionCallLog("- BaseGameScene:onExit");
}

void BaseGameScene::onCleanup() {
    GameBaseScene::onCleanup();
    printAppStateFunctionCallLog("- BaseGameScene:onCleanup");
    if (publicResponses_) publicResponses_->unregisterHandlers();
}

void BaseGameScene::onEnterGameRoom(const std::string& roomName) {
    if (!roomName.empty()) host::ScriptProxy::sendGAViewEvent(m_gameName + "_" + roomName);
}

void BaseGameScene::reenterRoom() {
    onCleanGameView();
    onEnterGameRoom(currentRoom);
}

void BaseGameScene::backToGameHall() {
    constexpr int GAME_HALL = 2;
    host::ScriptProxy::replaceScene(GAME_HALL);
}

}  // namespace slots
