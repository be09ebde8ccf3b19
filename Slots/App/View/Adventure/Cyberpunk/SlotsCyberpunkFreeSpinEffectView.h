#pragma once

#include "Slots/App/View/Adventure/SlotsAdventureFreeSpinEffectView.h"

namespace slots {

// Dragon animations with further events: the red one shakes the screen, the blue one hides the symbols before
// it freezes reels.
class SlotsCyberpunkFreeSpinEffectView : public SlotsAdventureFreeSpinEffectView {
  public:
    using SlotsAdventureFreeSpinEffectView::SlotsAdventureFreeSpinEffectView;

  protected:
    void onAnimationEvent(const std::string& event) override;
};

}  // namespace slots
