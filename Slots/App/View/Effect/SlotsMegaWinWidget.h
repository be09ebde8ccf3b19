#pragma once

#include "Slots/App/View/Effect/SlotsCelebrationWidget.h"

namespace slots {

// The mega-win celebration, with gems instead of coins.
class SlotsMegaWinWidget : public SlotsCelebrationWidget {
  public:
    explicit SlotsMegaWinWidget(Chips win);
};

}  // namespace slots
