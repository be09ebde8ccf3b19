#pragma once

#include "Slots/App/View/Adventure/SlotsAdventureFreeSpinEffectView.h"

namespace slots {

// Dragon animations of the machine Neon City, with additional events: the red dragon shakes the screen, and
// the blue dragon hides the symbols before it freezes reels.
class SlotsCyberpunkFreeSpinEffectView : public SlotsAdventureFreeSpinEffectView {
  public:
    using SlotsAdventureFreeSpinEffectView::SlotsAdventureFreeSpinEffectView;

  protected:
    void onAnimationEvent(const std::string& event) override;
};

}  // namespace slots
