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
    void useZone(const std::string& name);
    const engine::Ref<ServiceClient>& hostClient() const { return client_; }
    void setLoadingScriptFunction(std::function<void(bool)> f) { loading_ = std::move(f); }
    void exitRoom(const std::string& room);

    // The host logs this scene's client in by itself.
    virtual bool logsInByItself() const { return false; }
    virtual void loginSucceeded() {}
    // It has been on screen with its client logged in. Every later log-in follows a lost connection.
    bool isSignedIn() const { return isSignedIn_; }
    void setSignedIn() { isSignedIn_ = true; }
    virtual void signedInAgain() {}

    void init() override;
    void onEnter() override;
    void onExit() override;
    // One frame of the entry; the host calls it until entered().
    void advanceEntry();
    bool entered() const { return entryFrame_ >= 2; }
    // Every frame after the entry.
    virtual void hostUpdate(double) {}

  private:
    void showLoading();

    engine::Ref<ServiceClient> client_;
    std::function<void(bool)> loading_;
    int entryFrame_ = 0;
    bool loadingShown_ = false;
    bool isSignedIn_ = false;
};

}  // namespace host
