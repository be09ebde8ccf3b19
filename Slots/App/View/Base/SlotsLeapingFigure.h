#pragma once

#include <optional>

#include "Common/Prelude.h"

namespace slots {

// The figure of a winning symbol: it ducks, leaps out of its cell and dances there, larger than at rest.
class SlotsLeapingFigure : public Sprite {
  public:
    using Sprite::Sprite;

    // It grows no larger than that, so that neighbours stay apart. Its head stays below the ceiling, if there
    // is one, and the figure grows downwards.
    void leap(Point from, double delay, Size most, std::optional<float> ceiling);

  private:
    void dance();

    float large_ = 1;
    float height_ = 1;  // of its hops
};

}  // namespace slots
