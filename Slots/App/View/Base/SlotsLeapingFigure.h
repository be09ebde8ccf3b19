#pragma once

#include "Common/Prelude.h"

namespace slots {

// The figure of a winning symbol: it ducks, leaps out of its cell and dances there, larger than at rest.
class SlotsLeapingFigure : public Sprite {
  public:
    using Sprite::Sprite;

    void leap(Point from, double delay);

  private:
    void dance();
};

}  // namespace slots
