#pragma once

#include <functional>
#include <string>

#include "engine/base/Ref.h"
#include "host/StoreTab.h"

namespace engine {
class Node;
class Scene;
}  // namespace engine

namespace host {

class SlotsSmallHallInScriptScene;

// Pages of the host that its services can open. This base class shows nothing; headless tests override it to
// record the calls and to answer for the player.
class HostScreens {
  public:
    virtual ~HostScreens() = default;

    virtual void showStore(StoreTab /*tab*/, const std::string& /*source*/) {}
    virtual void showProfile(const std::string& /*userId*/) {}
    virtual void showSettings() {}
    virtual void showVip() {}
    // Shows a rewarded video. `done` is called once, with true only if the video was watched to the end, and
    // never if the scene ends first.
    virtual void showVideo(std::function<void(bool watched)> done) { done(false); }
    virtual void showToast(const std::string& /*text*/) {}    // closes by itself
    virtual void showWarning(const std::string& /*text*/) {}  // stays until the player closes it

    // The following functions may return null.
    virtual engine::Ref<engine::Scene> createCasinoHall() { return nullptr; }
    virtual engine::Ref<engine::Node> createHallTopBar(SlotsSmallHallInScriptScene&) { return nullptr; }
    // Creates the page that covers a hall until the hall is ready.
    virtual engine::Ref<engine::Node> createHallLoading() { return nullptr; }
};

}  // namespace host
