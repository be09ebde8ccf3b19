#pragma once

#include "Common/Prelude.h"

namespace slots {

class SlotsBaseGameView;

// The steps that show a win: one page, the greatest that it deserves, else a number that flies; then the
// counters and the fire that follow.
class SlotsWinSteps {
  public:
    explicit SlotsWinSteps(SlotsBaseGameView& gameView) : delegate_(gameView) {}

    // Queues those of the last result.
    void add();
    // Of the room's jackpot and the collected map.
    void addJackpotWinFlow(Chips showWin);
    void addCollectBonusWinFlow(Chips showWin);
    // The large animation of the winning symbols gives the win free.
    void flyWinOutOfAnimation();

    bool isShowWinEffect = false;  // the win of this spin flies into the bar as a number

    // ---- what machine types do otherwise ----
    double fiveKindDelay = 1;  // so long its symbols are seen before the page covers them
    bool asksForRating = true;

  private:
    void addChipsUppingFlow();
    void addFiveKindFlow();
    void addWinFireFlow();
    void addMegaWinFlow();
    void addBigWinFlow();

    SlotsBaseGameView& delegate_;
};

}  // namespace slots
