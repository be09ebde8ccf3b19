#pragma once

#include <string>

#include "Common/Prelude.h"
#include "Common/Widget/Table/PokerTableView.h"
#include "engine/graphics/ScopedSpriteSheet.h"

namespace slots {

// Shows a player's chat message beside the seat for some seconds: a text in a bubble, or a face. It is a
// child of the seat and has the same size.
class SeatChatBubble : public Node {
  public:
    void init() override;

    // Positions bubble and face for a seat on this side of the table. isLow: lowers the bubble of a left or
    // right seat, for seats near the upper edge of the screen.
    void place(PokerTableSide side, bool isLow);
    // Keeps the size of the bubble constant when the seat is scaled.
    void setSeatScale(float scale);
    bool isRoulette = false;  // with smaller faces
    void say(const std::string& message);
    void hideMessage();

  private:
    void popUp(Node& speech, float scale);

    ScopedSpriteSheet faces_;
    Ref<Sprite> bubble_, face_;
    Ref<Label> text_;
    float seatScale_ = 1;
};

}  // namespace slots
