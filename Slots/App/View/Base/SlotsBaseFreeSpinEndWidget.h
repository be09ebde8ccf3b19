#pragma once

#include "Common/Messages.h"
#include "Slots/App/View/Base/PushedWidget.h"

namespace slots {

// The page that closes a series of free spins. It asks the server for the series' win, stays empty until the
// answer or its failure has come, then builds itself and can be closed.
class SlotsBaseFreeSpinEndWidget : public PushedWidget {
  public:
    SlotsBaseFreeSpinEndWidget(SlotsBaseGameView& view, int freeSpinnedCount);
    void init() override;
    void onEnter() override;
    void onExit() override;

  protected:
    // Builds the page; freeSpinCount and chips are known now.
    virtual void loadPage() {}
    virtual void onKeyReleased() { closeWidget(); }  // the back key
    void closeWidget();
    // Puts the machine back as it was before the series. A page that fades away does it as it begins to.
    void completeSeries();

    SlotsBaseGameView& delegate;
    int freeSpinCount;  // free spins played
    Chips chips = 0;    // the win of the whole series

  private:
    void receiveLeaveFreeGameMessage(Chips winChips);
    void showClientWin();
    void initFreeSpinEndWidget();

    bool isAwaitingWin_ = false;
    bool canLeave_ = false;
    bool isSeriesComplete_ = false;
};

}  // namespace slots
