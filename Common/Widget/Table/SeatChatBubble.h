#pragma once

#include <string>

#include "Common/Prelude.h"
#include "Common/Widget/Table/PokerTableView.h"
#include "engine/graphics/ScopedSpriteSheet.h"

namespace slots {

// What a player has said, beside the seat for some seconds: a text in a bubble, or a face. As large as the
// seat, and its child.
class SeatChatBubble : public Node {
  public:
    void init() override;

    // Opens towards the middle of the table. isLow: near the upper edge of the screen it hangs lower.
    void place(PokerTableSide side, bool isLow);
    // Keeps its size when the seat has another.
    void setSeatScale(float scale);
    bool isRoulette = false;  // faces are smaller there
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
