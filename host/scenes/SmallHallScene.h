#pragma once

#include "host/scenes/HostScene.h"

namespace host {

// Hall of one game. The host requests its layout when the hall is built and its network start-up is complete,
// so that the first layout uses the player's level.
class SmallHallScene : public HostScene {
  public:
    static constexpr double MAX_NETWORK_WAIT_SECONDS = 5;  // for the network start-up

    void init() override;
    void setIsNetworkDone(bool done) { networkDone_ = done; }
    // Node above the scene's background that contains the hall's widgets.
    const engine::Ref<engine::Node>& getTouchGroup() const { return touchGroup_; }
    // Returns to the casino hall.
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
