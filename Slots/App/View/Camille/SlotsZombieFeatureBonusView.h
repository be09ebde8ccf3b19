#pragma once

#include "Slots/App/View/Camille/SlotsCamilleFeatureBonusView.h"

namespace slots {

// Bonus page with graves in place of letters. Its board falls from above, and then the graves appear on it.
class SlotsZombieFeatureBonusView : public SlotsCamilleFeatureBonusView {
  public:
    using SlotsCamilleFeatureBonusView::SlotsCamilleFeatureBonusView;

  protected:
    void showBoard() override;
};

}  // namespace slots
