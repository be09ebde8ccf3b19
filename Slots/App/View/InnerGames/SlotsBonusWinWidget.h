#pragma once

#include "Slots/App/View/Base/SlotsRoomWidgets.h"
#include "Slots/App/View/Effect/SlotsWinCelebration.h"

namespace slots {

// Ends the bonus games of rooms that have no page of their own: counts the win up amid coins.
class SlotsBonusWinWidget : public PushedWidget {
  public:
    SlotsBonusWinWidget(BonusExit handler, Chips win, SlotsBaseGameView& gameView);
    void tick(double dt) override { celebration_->tick(dt); }

  protected:
    void loadUI() override;

  private:
    BonusExit handler_;
    const Chips win_;
    Ref<SlotsWinCelebration> celebration_;
};

}  // namespace slots
