#pragma once

#include "Slots/App/View/Public/BottomBar.h"

namespace slots {

// What the lower bar of a tournament has besides: score, credits and the time left. It shows the numbers
// that the control hands it.
class TournamentBottomBar : public BottomBar {
  public:
    using BottomBar::BottomBar;

    virtual void showScore(Chips /*score*/, bool /*isRolling*/) {}
    virtual void showCredits(Chips /*credits*/, bool /*isRolling*/) {}
    // The numbers as the labels show them now.
    virtual Chips shownScore() const { return 0; }
    virtual Chips shownCredits() const { return 0; }
    // The bar counts down by itself; isInit: starts it. Any other value may only shorten the time.
    virtual void setCountdownTime(double /*seconds*/, bool /*isInit*/) {}
    // The panel behind the score, on which jackpots flash.
    virtual Ref<Node> getScorePanel() const { return nullptr; }
};

}  // namespace slots
