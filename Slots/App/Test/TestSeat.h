#pragma once

#include <functional>
#include <vector>

#include "Common/Widget/Table/PlayerSeatView.h"
#include "Slots/App/Test/TestBaseScene.h"

namespace slots {

// A bet as a card game lays it beside the seat: chips, and what the player has said.
class TestBet : public Node {
  public:
    TestBet(Chips chips, bool isLeft) : chips_(chips), isLeft_(isLeft) {}
    void init() override;
    void toggleVisible();  // comes or goes

  private:
    const Chips chips_;
    const bool isLeft_;
};

// A seat of a card game, with what such a game adds: a hand of two is dealt, shown and called by its name.
class TestSeat : public PlayerSeatView {
  public:
    using PlayerSeatView::PlayerSeatView;
    void dealHand();
    // The cards leave with the player who gives up; the next press brings him back.
    void fold();
    void showHoldCards(const std::vector<int>& cards);
    void showWinName(const std::string& name);
    void toggleBet();
    void toggleSmallWin();
    void showNextHandValue(bool isDelayed = false);  // of the hand; after the best none
    // From a place on the table.
    void receiveGift(std::size_t number, Point from);
};

// A test scene with seats, and buttons for what can happen at each of them.
class TestSeatsScene : public TestBaseScene {
  protected:
    using SeatAction = std::function<void(TestSeat&)>;
    void addAllSeatsButton(int column, const char* title, SeatAction action);

    std::vector<Ref<TestSeat>> seats_;  // own seat first
};

}  // namespace slots
