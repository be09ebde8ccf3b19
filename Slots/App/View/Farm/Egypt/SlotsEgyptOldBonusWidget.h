#pragma once

#include "Slots/App/View/InnerGames/SlotsBonusWidget.h"

namespace slots {

// Common pick game with a line of instructions.
class SlotsEgyptOldBonusWidget : public SlotsBonusWidget {
  public:
    using SlotsBonusWidget::SlotsBonusWidget;

  protected:
    void onAppeared() override;
};

}  // namespace slots
