#pragma once

#include <vector>

#include "Common/Widget/Table/PokerTableView.h"
#include "Slots/App/Test/TestSeat.h"
#include "engine/graphics/ScopedSpriteSheet.h"

namespace slots {

class PokerCard;

// Tests the seats of a card table with up to five players.
class PokerTableViewTest : public TestSeatsScene {
  public:
    PokerTableViewTest();
    void init() override;

  private:
    void addTable();
    void addSeatButtons();
    void addTurnButtons();
    void addChatButtons();
    // Adds a button for the last seat, which does nothing while no seat is taken.
    void addLastSeatButton(int column, const char* title, SeatAction action);

    void addPlayer();
    void removePlayer();
    void flipCards();
    void addDealerIcon(const TestSeat& seat);
    void emphasizeBestHand();
    bool toggleOdd() { return flipCount_++ % 2 != 0; }

    const ScopedSpriteSheet sheet_{"Texas/TexasPokerScene/texas.plist"};
    PokerTableView seating_;
    std::vector<Ref<PokerCard>> cards_;
    int flipCount_ = 1;
};

}  // namespace slots
