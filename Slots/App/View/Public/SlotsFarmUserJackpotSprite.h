#pragma once

#include "Common/Prelude.h"

namespace slots {

class SlotsBaseGameView;

/// The farm's crop beside the reels: it grows while the player plays and is harvested for chips.
class SlotsFarmUserJackpotSprite : public Node {
  public:
    explicit SlotsFarmUserJackpotSprite(SlotsBaseGameView& gameView);
    void init() override;

    /// Takes the kind of crop from the state manager.
    void setUserJackpotType();
    /// Shows the crop at its stage; isInit: without growing there.
    void setUserJackpotAnimation(bool isInit);
    void refreshValue();
    /// After the small win has been counted up.
    void refreshValueDelay();
    /// A refresh that still waits is done at once.
    void refreshNow();
};

}  // namespace slots
