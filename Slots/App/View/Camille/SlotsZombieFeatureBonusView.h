#pragma once

#include "Slots/App/View/Camille/SlotsCamilleFeatureBonusView.h"

namespace slots {

// The board falls from above, and the graves appear on it.
class SlotsZombieFeatureBonusView : public SlotsCamilleFeatureBonusView {
  public:
    using SlotsCamilleFeatureBonusView::SlotsCamilleFeatureBonusView;

  protected:
    void showBoard() override;
};

}  // namespace slots
