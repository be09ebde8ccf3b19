#pragma once

#include <deque>

#include "Slots/App/View/Public/SlotsJackpotWinnerWidget.h"

namespace slots {

// Announces winners of room jackpots, one after another: a banner slides in from the right edge.
class SlotsJackpotTicker : public Node {
  public:
    void init() override;
    void announce(const JackpotWinner& winner);

  private:
    void showNext();

    std::deque<JackpotWinner> jackpotWinnerList_;
    Ref<SlotsJackpotWinnerWidget> jackpotWinnerWidget_;
    bool isShowingJackpotWin_ = false;
};

}  // namespace slots
