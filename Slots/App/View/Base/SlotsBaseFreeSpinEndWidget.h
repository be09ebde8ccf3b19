#pragma once

#include "Common/Messages.h"
#include "Slots/App/View/Base/PushedWidget.h"

namespace slots {

// The page at the end of a free-spin series. Outside tournaments, it requests the series' win from the server
// and stays empty until the response arrives or the request fails. Then it builds itself and can be closed.
class SlotsBaseFreeSpinEndWidget : public PushedWidget {
  public:
    SlotsBaseFreeSpinEndWidget(SlotsBaseGameView& view, int freeSpinnedCount);
    void init() override;
    void onEnter() override;
    void onExit() override;

  protected:
    // Builds the page. Called when freeSpinCount and chips are final.
    virtual void loadPage() {}
    virtual void onKeyReleased() { closeWidget(); }  // on the back key
    void closeWidget();
    // Restores the machine screen after the free spins. closeWidget() calls it; pages that fade out may call
    // it before.
    void completeSeries();

    SlotsBaseGameView& delegate;
    int freeSpinCount;  // free spins played
    Chips chips = 0;    // the win of all free spins

  private:
    void receiveLeaveFreeGameMessage(Chips winChips);
    void showClientWin();
    void initFreeSpinEndWidget();

    bool isAwaitingWin_ = false;
    bool canLeave_ = false;
};

}  // namespace slots
