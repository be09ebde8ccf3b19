#pragma once

#include "host/scenes/HostScene.h"

namespace host {

// The hall of one game. The host asks it to lay itself out once it is built and its network start-up is over,
// so that the first layout knows the player's level.
class SmallHallScene : public HostScene {
  public:
    static constexpr double MAX_NETWORK_WAIT_SECONDS = 5;  // seconds to wait for the network start-up

    void init() override;
    void setIsNetworkDone(bool done) { networkDone_ = done; }
    // Lies over the scene's background; holds the hall's widgets.
    const engine::Ref<engine::Node>& getTouchGroup() const { return touchGroup_; }
    // Back to the casino hall.
    virtual void onBack();

    void updateAfterEntry(double dt) override;

  protected:
    virtual void onLayoutDone() {}

  private:
    engine::Ref<engine::Node> touchGroup_;
    double waitedSeconds_ = 0;
    bool networkDone_ = false;
    bool isLayoutRequested_ = false;
};

}  // namespace host
