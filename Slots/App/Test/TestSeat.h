#pragma once

#include "Common/Widget/Table/PlayerSeatView.h"

namespace slots {

// A bet as a card game lays it beside the seat: chips, and what the player has said.
class TestBet : public Node {
  public:
    explicit TestBet(Chips chips) : chips_(chips) {}
    void init() override;
    void turnVisible();  // comes or goes

  private:
    const Chips chips_;
};

// A seat of a card game, with what such a game adds: the hand is shown and called by its name.
class TestSeat : public PlayerSeatView {
  public:
    using PlayerSeatView::PlayerSeatView;
    void showHoldCards(const std::vector<int>& cards);
    void showWinName(const std::string& name);
    void toggleBet();

  private:
    Ref<TestBet> bet_;
};

}  // namespace slots
