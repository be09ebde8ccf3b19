#pragma once

#include "host/scenes/HostScene.h"

namespace host {

// Hall of one game. The host requests its layout after the network start-up, so that it uses the player's
// level, but waits no longer than MAX_NETWORK_WAIT_SECONDS.
class SmallHallScene : public HostScene {
  public:
    static constexpr double MAX_NETWORK_WAIT_SECONDS = 5;  // for the network start-up

    void init() override;
    void setIsNetworkDone(bool done) { networkDone_ = done; }
    // Node for the hall's widgets, above the scene's background.
    const engine::Ref<engine::Node>& getTouchGroup() const { return touchGroup_; }
    // Leaves the hall, by default for the casino hall.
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
