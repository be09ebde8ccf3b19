#pragma once

#include <functional>
#include <string>

#include "engine/scene/Scene.h"
#include "host/service/ServiceClient.h"

namespace host {

// Base class of scenes that the host enters in steps:
//   tick 0  the scene enters; then its loading function is called once with true
//   tick 1  "GameBaseSceneNeedLoadUI" is posted
//   later   log-in events and server responses arrive
class HostScene : public engine::Scene {
  public:
    std::string m_gameName;
    bool hasLeaved = false;  // a change to another scene was requested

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
    void onEnter() override;
    void onExit() override;
    // Performs one step of entering the scene. The host calls it in every tick until hasEntered().
    void updateEntry();
    bool hasEntered() const { return entryTick_ >= 2; }
    // Called in every tick after the scene has been entered.
    virtual void updateAfterEntry(double) {}

  private:
    void showLoading();

    engine::Ref<ServiceClient> client_;
    std::function<void(bool)> loadingFunction_;
    int entryTick_ = 0;
    bool isLoadingShown_ = false;
    bool wasLoggedIn_ = false;
};

}  // namespace host
