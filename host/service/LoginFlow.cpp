#include "host/service/LoginFlow.h"

#include "engine/Engine.h"
#include "host/HostContext.h"
#include "host/HostEvents.h"
#include "host/scenes/GameBaseScene.h"
#include "host/service/CommandDesk.h"
#include "host/service/GameServiceClientManager.h"

namespace host {

namespace {

template <class Scene>
engine::Ref<Scene> sceneOnScreen() {
    return std::dynamic_pointer_cast<Scene>(engine::Engine::get().director().runningScene());
}

}  // namespace

void LoginFlow::login(ServiceClient& client, const std::string& userId) {
    if (!pending_.count(client.name())) send(client.name(), userId, false);
}

void LoginFlow::update(double dt) {
    if (pause_ > 0) {
        pause_ -= dt;
        return;
    }
    if (!connected_) return;
    const auto scene = sceneOnScreen<HostScene>();
    if (!scene || !scene->entered() || !scene->logsInByItself()) return;
    const auto& client = scene->hostClient();
    if (client && !client->getIsLogin()) login(*client);
}

void LoginFlow::send(const std::string& zone, const std::string& userId, bool silently) {
    pending_.insert(zone);
    Json parameters = {{"edition", host_.options().edition}};
    if (!userId.empty()) parameters["uid"] = userId;
    host_.commands().send(zone, "login", std::move(parameters),
                          [this, zone, silently](bool success, const Json&) {
                              pending_.erase(zone);
                              if (success) {
                                  succeeded(zone, silently);
                              } else {
                                  pause_ = RETRY_AFTER;
                              }
                          });
}

void LoginFlow::succeeded(const std::string& zone, bool silently) {
    auto client = host_.clients().serviceClientForName(zone);
    if (!client) return;  // removed meanwhile
    client->setLoggedIn(true);
    const auto scene = sceneOnScreen<GameBaseScene>();
    if (!silently) {
        announce(zone);
    } else if (scene && scene->getInGame() && scene->hostClient() == client) {
        host_.events().post(GameBaseSceneNeedReenterRoom{});
    }
    host_.commands().askAgain();
}

void LoginFlow::announce(const std::string& zone) {
    const auto scene = sceneOnScreen<HostScene>();
    if (scene && scene->hostClient() && scene->hostClient()->name() == zone) {
        engine::protectedCall([&] { scene->loginSucceeded(); });
    }
    host_.events().post(LoginGameSucceedMessage{});
    host_.events().post(ReceiveLoginGameSucceedMessage{});
    host_.nextFrame([this] { host_.events().post(GetMyselfBasicUserInfoFromServerMessagee{}); });
}

void LoginFlow::connectionLost() {
    connected_ = false;
    for (const auto& [zone, client] : host_.clients().all()) {
        if (client->getIsLogin()) disconnected_.insert(zone);
        client->setLoggedIn(false);
    }
}

void LoginFlow::connectionBack() {
    connected_ = true;
    for (const std::string& zone : std::exchange(disconnected_, {})) send(zone, "", true);
}

}  // namespace host
