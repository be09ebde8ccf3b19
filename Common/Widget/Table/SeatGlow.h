#pragma once

#include "Common/Prelude.h"
#include "engine/graphics/SheetInUse.h"

namespace slots {

// The light behind a seat: it glows while its player is all in, and bursts into stars on a small win. As
// large as the seat, and behind it.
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

    SheetInUse sheet_;
    Ref<Sprite> glow_, burst_;
};

}  // namespace slots
