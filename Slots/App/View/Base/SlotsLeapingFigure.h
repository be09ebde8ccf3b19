#pragma once

#include "Common/Prelude.h"

namespace slots {

// The figure of a winning symbol: it ducks, leaps out of its cell and dances there, larger than at rest.
class SlotsLeapingFigure : public Sprite {
  public:
    using Sprite::Sprite;

    // Below a ceiling its head stays where it is, and the figure grows downwards.
    void leap(Point from, double delay, bool isBelowCeiling = false);

  private:
    void dance();

    float height_ = 1;  // of its hops
};

}  // namespace slots
