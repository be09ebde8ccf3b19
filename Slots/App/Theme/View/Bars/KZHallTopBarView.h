#pragma once

#include "Common/Messages.h"
#include "Common/Prelude.h"
#include "engine/graphics/ScopedSpriteSheet.h"

namespace slots {

// The top bar in the halls of the themed worlds: a video for chips on the left, VIP club and VIP world on the
// right. It is as wide as the screen.
class KZHallTopBarView : public Node {
  public:
    static constexpr float HEIGHT = 60;

    void init() override;
    void update(double dt) override;

  private:
    void loadVipButtons();
    void updateVideo();
    void receiveVideoViewedMessage(const VideoViewedMessage& video);

    ScopedSpriteSheet sheet_;
    Ref<Node> layout_;
    Ref<Sprite> videoAdBtn_;
    Ref<Label> videoLabel_;
};

}  // namespace slots
