#pragma once

#include "Slots/App/View/Camille/SlotsCamilleFeatureBonusView.h"

namespace slots {

// Bonus page whose board falls from above, after which the graves appear on it.
class SlotsZombieFeatureBonusView : public SlotsCamilleFeatureBonusView {
  public:
    using SlotsCamilleFeatureBonusView::SlotsCamilleFeatureBonusView;

  protected:
    void showBoard() override;
};

}  // namespace slots
