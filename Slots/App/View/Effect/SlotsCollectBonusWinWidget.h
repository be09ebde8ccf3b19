#pragma once

#include "Slots/App/View/Base/PushedWidget.h"

namespace slots {

/// The player has filled a collect map.
class SlotsCollectBonusWinWidget : public PushedWidget {
  public:
    explicit SlotsCollectBonusWinWidget(Chips win);
};

}  // namespace slots
