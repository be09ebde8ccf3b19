#pragma once

#include <functional>
#include <string>

#include "engine/scene/Scene.h"
#include "host/service/ServiceClient.h"

namespace host {

// Base class of scenes that the host builds after they have entered: it calls their loading function with
// true and posts "GameBaseSceneNeedLoadUI". Log-in events and server responses arrive later.
class HostScene : public engine::Scene {
  public:
    std::string m_gameName;
    bool hasLeft = false;  // a change to another scene was requested

    // Sets the zone of the server that this scene uses, and makes its client the current one.
    void setZone(const std::string& name);
    const engine::Ref<ServiceClient>& hostClient() const { return client_; }
    void setLoadingScriptFunction(std::function<void(bool)> f) { loadingFunction_ = std::move(f); }
    void exitRoom(const std::string& room);

    // Whether the host logs in this scene's client without a request.
    virtual bool logsInAutomatically() const { return false; }
    virtual void onLoginSucceeded() {}
    // Whether this scene was on screen with its client logged in. Any later log-in follows a lost connection.
    bool wasLoggedIn() const { return wasLoggedIn_; }
    void setWasLoggedIn() { wasLoggedIn_ = true; }
    virtual void onReconnected() {}

    void init() override;
    void onExit() override;
    void build();
    bool isBuilt() const { return isBuilt_; }
    // Called in every tick after build().
    virtual void updateAfterEntry(double) {}

  private:
    engine::Ref<ServiceClient> client_;
    std::function<void(bool)> loadingFunction_;
    bool isBuilt_ = false;
    bool wasLoggedIn_ = false;
};

}  // namespace host
