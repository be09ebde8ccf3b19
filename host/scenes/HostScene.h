#pragma once

#include <functional>
#include <string>

#include "engine/scene/Scene.h"
#include "host/service/ServiceClient.h"

namespace host {

// Base of all scenes that the host leads through their entry:
//   frame 0  the scene enters; then its loading function is called once with true
//   frame 1  "GameBaseSceneNeedLoadUI"
//   later    log-in events and server answers
class HostScene : public engine::Scene {
  public:
    std::string m_gameName;
    bool hasLeaved = false;  // a switch away from this scene has been asked for

    // The scene plays on that zone: its client becomes the current one.
    void setZone(const std::string& name);
    const engine::Ref<ServiceClient>& hostClient() const { return client_; }
    void setLoadingScriptFunction(std::function<void(bool)> f) { loadingFunction_ = std::move(f); }
    void exitRoom(const std::string& room);

    // The host logs this scene's client in by itself.
    virtual bool logsInAutomatically() const { return false; }
    virtual void onLoginSucceeded() {}
    // It has been on screen with its client logged in. Every later log-in follows a lost connection.
    bool wasLoggedIn() const { return wasLoggedIn_; }
    void setWasLoggedIn() { wasLoggedIn_ = true; }
    virtual void onReconnected() {}

    void init() override;
    void onEnter() override;
    void onExit() override;
    // One frame of the entry; the host calls it until entered().
    void updateEntry();
    bool hasEntered() const { return entryTick_ >= 2; }
    // Every frame after the entry.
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
