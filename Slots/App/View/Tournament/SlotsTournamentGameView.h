#pragma once

#include "Slots/App/View/Base/SlotsBaseGameView.h"

namespace slots {

class SlotsTournamentBottomBar;

// Screen of the sit-and-go room, a machine of its own whose tournament begins after a countdown.
class SlotsTournamentGameView : public SlotsBaseGameView {
  protected:
    void loadUI() override;
    void loadControl() override;

  private:
    SlotsTournamentBottomBar& bar() const;
    void addDecorations();
    void addWaitingTip();
    void countMissingPlayers(double seconds);
    void setMissingPlayers(int players);

    Ref<Node> waitTip_;  // visible until the end of the countdown
    Ref<Label> playerWait_;
};

}  // namespace slots
