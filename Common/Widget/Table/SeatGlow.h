#pragma once

#include "Common/Prelude.h"
#include "engine/graphics/ScopedSpriteSheet.h"

namespace slots {

// The light round a seat: it glows behind it while its player is all in, and bursts into stars over it on a
// small win. As large as the seat, and its child.
class SeatGlow : public Node {
  public:
    void init() override;

    void playAllInEffect();
    void stopAllInEffect();
    void playSmallWinEffect();
    void stopWinEffect();
    bool isSmallWin() const { return burst_ != nullptr; }

  private:
    void smallWinExplodeDone();
    void addStar();

    ScopedSpriteSheet sheet_;
    Ref<Sprite> glow_, burst_;
};

}  // namespace slots
