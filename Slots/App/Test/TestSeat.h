#pragma once

#include <functional>
#include <vector>

#include "Common/Widget/Table/PlayerSeatView.h"
#include "Slots/App/Test/TestBaseScene.h"

namespace slots {

// A bet beside the seat, as card games show it: chips, and the player's last action.
class TestBet : public Node {
  public:
    TestBet(Chips chips, bool isLeft) : chips_(chips), isLeft_(isLeft) {}
    void init() override;
    void toggleVisible();

  private:
    const Chips chips_;
    const bool isLeft_;
};

// A seat with the additions of a card game: a hand of two cards is dealt, shown and named.
class TestSeat : public PlayerSeatView {
  public:
    using PlayerSeatView::PlayerSeatView;
    void dealHand();
    // Removes the cards of a player who folds. Another press brings the player back.
    void fold();
    void showHoldCards(const std::vector<int>& cards);
    void showWinName(const std::string& name);
    void toggleBet();
    void toggleSmallWin();
    // Shows the next higher value of the hand, or none after the best one.
    void showNextHandValue(bool isDelayed = false);
    // `from` is a position on the table.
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
