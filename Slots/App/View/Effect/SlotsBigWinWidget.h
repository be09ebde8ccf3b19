#pragma once

#include "Slots/App/View/Base/PushedWidget.h"

namespace slots {

/// The big-win celebration: it counts the win up and closes itself.
class SlotsBigWinWidget : public PushedWidget {
  public:
    explicit SlotsBigWinWidget(Chips win);
};

}  // namespace slots
