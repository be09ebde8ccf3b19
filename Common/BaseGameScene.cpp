#include "Common/BaseGameScene.h"

#include "Common/GameLog.h"
#include "host/HostEvents.h"
#include "host/platform/ScriptProxy.h"
#include "host/service/HostCommands.h"

namespace slots {

void BaseGameScene::init() {
    GameBaseScene::init();
    printAppStateFunctionCallLog("- BaseGameScene:ctor");
    if (const std::string zone = gameName(); !zone.empty()) {
        setZone(zone);
        publicResponses_ = std::make_unique<PublicResponseHandler>(zone);
    }
    listenToHost();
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
    // Registers the response handlers only now, as the previous scene has just removed its own while leaving.
    if (publicResponses_) publicResponses_->registerHandlers();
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

void BaseGameScene::backToGameHall() {
    host::ScriptProxy::replaceScene(host::ScriptProxy::CASINO_HALL);
}

void BaseGameScene::getLevelInfo() const {
    host::PublicCommand::requestLevelInfo(hostClient());
}

}  // namespace slots
