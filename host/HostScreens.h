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

// The host's own pages, as the services need them. This base shows nothing: headless tests derive from it to
// record what was asked for and to answer in the player's place.
class HostScreens {
  public:
    virtual ~HostScreens() = default;

    virtual void showStore(StoreTab /*tab*/, const std::string& /*source*/) {}
    virtual void showProfile(const std::string& /*userId*/) {}
    virtual void showSettings() {}
    virtual void showVip() {}
    // A rewarded video; `done` comes once, true only when it was watched to the end; not when its scene ends.
    virtual void showVideo(std::function<void(bool watched)> done) { done(false); }
    virtual void showToast(const std::string& /*text*/) {}    // a passing note
    virtual void showWarning(const std::string& /*text*/) {}  // stays until the player has read it

    // Each may give nothing.
    virtual engine::Ref<engine::Scene> createCasinoHall() { return nullptr; }
    virtual engine::Ref<engine::Node> createHallTopBar(SlotsSmallHallInScriptScene&) { return nullptr; }
    // Covers a hall until it is ready.
    virtual engine::Ref<engine::Node> createHallLoading() { return nullptr; }
};

}  // namespace host
