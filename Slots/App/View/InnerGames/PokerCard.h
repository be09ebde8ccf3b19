#pragma once

#include "Common/Prelude.h"
#include "engine/graphics/SheetInUse.h"

namespace slots {

// One playing card. The server names it by a number from 0, the ace of diamonds, to 51, the king of spades:
// the four suits of a rank stand together.
class PokerCard : public Sprite {
  public:
    static constexpr int DECK = 52;

    void init() override;

    void open(int code);
    void cover();
    // Shrinks from its largest size to its natural one.
    void pokerReduce();

    static constexpr float LARGE = 1.734F;

  private:
    SheetInUse sheet_;
};

}  // namespace slots
