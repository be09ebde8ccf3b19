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

// Controller of the bars on the machine screen: keeps the shown chips, wins and level consistent with the
// game. Steps, pop-ups and pages reach it as the game view's `control`. Normal play, tournaments and themed
// worlds each have a subclass; functions that one doesn't need do nothing.
class SlotsControl {
  public:
    explicit SlotsControl(SlotsBaseGameView& gameView) : delegate(gameView) {}
    virtual ~SlotsControl() = default;
    // Creates the bars, and the seat panel if the screen has one.
    virtual void init() {}

    // ---- lifecycle of the view ----
    virtual void onEnter() {}
    virtual void onExit() {}

    // ---- chips and wins ----
    // Holding win: chips that the server has credited, but the shown chips or score do not include yet. Never
    // below 0, so a win that is shown before the server credits it, as in free spins, needs no special case.
    virtual void addHoldingWin(Chips) {}
    virtual void setHoldingWin(Chips) {}
    virtual void resetShowWinValue() {}
    virtual void addShowWinValue(Chips) {}
    virtual void setShowWinValue(Chips) {}
    virtual void chipsUppingAfterSpin(Chips) {}
    virtual void refreshChips(bool /*notScroll*/ = false) {}
    virtual void minusSpinOnceChips() {}
    // Shows the player's actual chips or credits, as after a spin without a result.
    virtual void restoreChips() {}

    // ---- spins ----
    virtual void spinCompleted() {}

    // ---- free spins ----
    virtual void setStartFreespin() {}
    virtual void setEndFreespin() {}

    // ---- bars ----
    virtual void showAutoSpinTip() {}
    virtual void setPlayerLevel() {}
    virtual void onPayTableView() {}
    virtual void closePayTableView() {}

    // ---- tournaments ----
    // Holds the level jackpots of the last spin back from the shown score until they have been presented.
    virtual void holdScore() {}
    // Hides a tournament jackpot from the shown score until its amount has flown there. Levels 1 to 4 are the
    // level jackpots, 0 is the mystery jackpot.
    virtual void holdJackpot(int /*level*/, Chips /*amount*/) {}
    virtual void refreshScore(int /*level*/, bool /*animate*/) {}
    virtual void setPausedScore(bool) {}

  protected:
    SlotsBaseGameView& delegate;  // machine screen that owns this control
};

// Registry of the `SlotsControl` classes for normal play, tournaments and themed worlds.
struct Controls : base::Registry<Controls, std::unique_ptr<SlotsControl>(SlotsBaseGameView&)> {};

}  // namespace slots
