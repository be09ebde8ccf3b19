#include "host/service/LoginFlow.h"

#include "engine/Engine.h"
#include "engine/base/ErrorHandler.h"
#include "host/HostContext.h"
#include "host/HostEvents.h"
#include "host/scenes/HostScene.h"
#include "host/service/CommandSender.h"
#include "host/service/GameServiceClientManager.h"

namespace host {

namespace {

GameServiceClientManager& clients() {
    return GameServiceClientManager::sharedInstance();
}

CommandSender& commands() {
    return CommandSender::sharedInstance();
}

engine::Ref<HostScene> sceneOnScreen() {
    return std::dynamic_pointer_cast<HostScene>(engine::Engine::get().director().runningScene());
}

}  // namespace

void LoginFlow::update(double dt) {
    if (const auto scene = sceneOnScreen(); scene && scene->hostClient()) {
        const ServiceClient& client = *scene->hostClient();
        if (client.getIsLogin())
            scene->setWasLoggedIn();
        else if (scene->logsInAutomatically())
            zonesToLogIn_.insert(client.name());
    }
    retryDelay_ -= dt;
    if (retryDelay_ > 0) return;
    for (const std::string& zone : zonesToLogIn_) login(zone);
}

void LoginFlow::login(const std::string& zone) {
    if (!pendingZones_.insert(zone).second) return;
    const Json parameters = {{"edition", HostContext::get().options().edition}};
    commands().send(zone, "login", parameters, [this, zone](bool success, const Json&) {
        pendingZones_.erase(zone);
        if (success) {
            onLoginSucceeded(zone);
        } else {
            retryDelay_ = RETRY_SECONDS;
        }
    });
}

void LoginFlow::onLoginSucceeded(const std::string& zone) {
    zonesToLogIn_.erase(zone);
    // Null if no scene has used this part of the server.
    const auto client = clients().serviceClientForName(zone);
    if (client) client->setLoggedIn(true);
    const auto scene = sceneOnScreen();
    if (client && (!scene || scene->hostClient() == client)) {
        if (scene && scene->wasLoggedIn()) {
            commands().cancelRoomRequests();  // as the seat was lost with the connection
            scene->onReconnected();
        } else {
            postLoginEvents();
        }
    }
    commands().resendPending();
}

void LoginFlow::postLoginEvents() {
    if (const auto scene = sceneOnScreen()) engine::protectedCall([&] { scene->onLoginSucceeded(); });
    events().post(LoginGameSucceedMessage{});
    events().post(ReceiveLoginGameSucceedMessage{});
    engine::Engine::get().director().defer([] { events().post(GetMyselfBasicUserInfoFromServerMessage{}); });
}

void LoginFlow::connectionLost() {
    for (const auto& [zone, client] : clients().all())
        if (client->getIsLogin()) loginLost(zone);
}

// Resends pending commands, so that the log-in doesn't wait for its next automatic resend.
void LoginFlow::connectionRestored() {
    commands().resendPending();
}

void LoginFlow::loginLost(const std::string& zone) {
    const auto client = clients().serviceClientForName(zone);
    if (client && !client->getIsLogin()) return;  // marked already, or its scene hasn't logged in yet
    if (client) client->setLoggedIn(false);
    zonesToLogIn_.insert(zone);
}

}  // namespace host
