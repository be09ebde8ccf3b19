#pragma once

#include "Slots/App/View/Base/PushedWidget.h"

namespace slots {

/// The mega-win celebration.
class SlotsMegaWinWidget : public PushedWidget {
  public:
    explicit SlotsMegaWinWidget(Chips win);
};

}  // namespace slots
