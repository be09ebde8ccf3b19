#pragma once

#include "Slots/App/View/Effect/SlotsCelebrationWidget.h"

namespace slots {

// The mega-win celebration: gems, and a number as wide as the screen.
class SlotsMegaWinWidget : public SlotsCelebrationWidget {
  public:
    explicit SlotsMegaWinWidget(Chips win);
};

}  // namespace slots
