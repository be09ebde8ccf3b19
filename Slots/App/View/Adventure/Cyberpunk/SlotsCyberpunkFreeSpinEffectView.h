#pragma once

#include "Slots/App/View/Adventure/SlotsAdventureFreeSpinEffectView.h"

namespace slots {

// The same shows with more to say: an explosion, and a board that goes dark before it freezes.
class SlotsCyberpunkFreeSpinEffectView : public SlotsAdventureFreeSpinEffectView {
  public:
    using SlotsAdventureFreeSpinEffectView::SlotsAdventureFreeSpinEffectView;

  protected:
    void onAnimationEvent(const std::string& event) override;
};

}  // namespace slots
