#pragma once

#include "Slots/App/View/Base/SlotsRoomWidgets.h"

namespace slots {

// The end page of bonus games on machines without their own: counts up the win among coins.
class SlotsBonusWinWidget : public PushedWidget {
  public:
    SlotsBonusWinWidget(BonusExit handler, Chips win, SlotsBaseGameView& gameView);

  protected:
    void loadUI() override;

  private:
    BonusExit handler_;
    const Chips win_;
};

}  // namespace slots
