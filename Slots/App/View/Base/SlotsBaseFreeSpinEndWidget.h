#pragma once

#include "Common/Messages.h"
#include "Slots/App/Controller/SlotsRoomConfig.h"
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
    // The page's words; without a win there is nothing to congratulate on.
    SlotsFreeSpinPage words() const;
    // Whoever has won nothing reads the word of comfort where the sum would stand.
    void putComfortInPlaceOf(Node& sum, Node& background);
    // Those who laugh on the page, its "friends", and its "coins" have come for a win.
    void keepPartyForWins(Node& page) const;
    // In place of a page that only celebrates: the word of comfort alone, which goes by itself.
    void loadComfort();
    void closeWidget();

    static constexpr const char* COMFORT = "Slots_freespin_end_comfort.png";
    SlotsBaseGameView& delegate;
    int freeSpinCount;  // free spins played
    Chips chips = 0;    // the win of the whole series

  private:
    void receiveLeaveFreeGameMessage(Chips winChips);
    void showKnownWin();
    void initFreeSpinEndWidget();

    bool isAwaitingWin_ = false;
    bool canLeave_ = false;
};

}  // namespace slots
