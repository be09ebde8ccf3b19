#pragma once

#include "Slots/App/View/InnerGames/SlotsBonusWidget.h"

namespace slots {

// The common pick game with a line that says what to do.
class SlotsEgyptOldBonusWidget : public SlotsBonusWidget {
  public:
    using SlotsBonusWidget::SlotsBonusWidget;

  protected:
    void onAppeared() override;
};

}  // namespace slots
