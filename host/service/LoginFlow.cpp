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

engine::Ref<HostScene> sceneOnScreen() {
    return std::dynamic_pointer_cast<HostScene>(engine::Engine::get().director().runningScene());
}

}  // namespace

void LoginFlow::login(ServiceClient& client, const std::string& userId) {
    send(client.name(), userId);
}

void LoginFlow::update(double dt) {
    if (const auto scene = sceneOnScreen(); scene && scene->hostClient()) {
        const ServiceClient& client = *scene->hostClient();
        if (client.getIsLogin())
            scene->setSignedIn();
        else if (scene->logsInByItself())
            due_.insert(client.name());
    }
    pause_ -= dt;
    if (pause_ > 0) return;
    for (const std::string& zone : due_) send(zone);
}

void LoginFlow::send(const std::string& zone, const std::string& userId) {
    if (!pending_.insert(zone).second) return;
    Json parameters = {{"edition", host_.options().edition}};
    if (!userId.empty()) parameters["uid"] = userId;
    host_.commands().send(zone, "login", std::move(parameters), [this, zone](bool success, const Json&) {
        pending_.erase(zone);
        if (success) {
            succeeded(zone);
        } else {
            pause_ = RETRY_AFTER;
        }
    });
}

void LoginFlow::succeeded(const std::string& zone) {
    due_.erase(zone);
    const auto client = host_.clients().serviceClientForName(zone);  // null until a scene has played there
    if (client) client->setLoggedIn(true);
    const auto scene = sceneOnScreen();
    if (client && (!scene || scene->hostClient() == client)) {
        if (scene && scene->isSignedIn()) {
            host_.commands().forgetRoomLeft();  // the seat went with the line
            scene->signedInAgain();
        } else {
            announce();
        }
    }
    host_.commands().askAgain();
}

void LoginFlow::announce() {
    if (const auto scene = sceneOnScreen()) engine::protectedCall([&] { scene->loginSucceeded(); });
    host_.events().post(LoginGameSucceedMessage{});
    host_.events().post(ReceiveLoginGameSucceedMessage{});
    host_.nextFrame([this] { host_.events().post(GetMyselfBasicUserInfoFromServerMessagee{}); });
}

void LoginFlow::connectionLost() {
    for (const auto& [zone, client] : host_.clients().all())
        if (client->getIsLogin()) wasForgotten(zone);
}

// Nobody waits until the log-in is sent again by itself.
void LoginFlow::connectionBack() {
    host_.commands().askAgain();
}

void LoginFlow::wasForgotten(const std::string& zone) {
    const auto client = host_.clients().serviceClientForName(zone);
    if (client && !client->getIsLogin()) return;  // its scene says when it may begin
    if (client) client->setLoggedIn(false);
    due_.insert(zone);
}

}  // namespace host
