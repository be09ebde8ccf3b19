#pragma once

#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "Common/Messages.h"
#include "Common/Prelude.h"
#include "base/Registry.h"

namespace slots {

class SlotsBaseGameView;

// Keeps chips, shown win, held-back win, level and spin button in step between the game view and the
// bars. Steps, pop-ups, bonus pages and bars reach it as the view's `control`; every kind of control
// answers every call, and what a kind does not have does nothing.
class SlotsControl {
  public:
    explicit SlotsControl(SlotsBaseGameView& gameView) : delegate(gameView) {}
    virtual ~SlotsControl() = default;
    // Makes the seat panel and the bars.
    virtual void init() {}

    // ---- with the view ----
    virtual void onEnter() {}
    virtual void onExit() {}
    virtual void tick(double /*dt*/) {}

    // ---- chips and wins ----
    // The holding win: chips that the server has credited and the screen does not show yet.
    virtual void addHoldingWin(Chips) {}
    virtual void setHoldingWin(Chips) {}
    virtual void resetShowWinValue() {}
    virtual void addShowWinValue(Chips /*win*/, bool /*isHold*/ = false) {}
    virtual void setShowWinValue(Chips) {}
    virtual void chipsUppingAfterSpin(Chips) {}
    virtual void refreshChips(bool /*notScroll*/ = false) {}
    virtual void minusSpinOnceChips() {}
    // The spin did not take place: the chips shown are the player's again.
    virtual void restoreChips() {}

    // ---- spins ----
    virtual void spinCompleted() {}

    // ---- free spins ----
    virtual void setStartFreespin() {}
    virtual void setEndFreespin() {}

    // ---- bars ----
    virtual void showAutoSpinTip() {}
    virtual void setPlayerLevel() {}
    virtual void closePayTableView() {}

    // ---- tournaments ----
    // Holds the score of the spin back until it is counted up.
    virtual void holdeScore() {}
    // The amount of a jackpot is seen to fly to the score before it counts there. Level 0: the mystery ball.
    virtual void holdJackpot(int /*level*/, Chips /*amount*/) {}
    virtual void refreshScore(int /*level*/, bool /*animate*/) {}
    virtual void setPausedScore(bool) {}

  protected:
    SlotsBaseGameView& delegate;  // owns the control
};

// The controls of normal play, tournaments and the theme edition.
struct Controls : base::Registry<Controls, std::unique_ptr<SlotsControl>(SlotsBaseGameView&)> {};

}  // namespace slots
