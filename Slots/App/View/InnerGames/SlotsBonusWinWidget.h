#pragma once

#include "Slots/App/View/Base/SlotsRoomWidgets.h"
#include "Slots/App/View/Effect/SlotsWinCelebration.h"

namespace slots {

// The end page of bonus games on machines without their own: counts up the win among coins.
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
