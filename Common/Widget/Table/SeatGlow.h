#pragma once

#include "Common/Prelude.h"
#include "engine/graphics/ScopedSpriteSheet.h"

namespace slots {

// Light effects of a seat: a glow behind it, and a burst of stars for a small win. It is a child of the seat
// and has the same size.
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
