#pragma once

#include <string>

#include "Common/Prelude.h"

namespace slots {

// The figure of a winning symbol: it ducks, leaps out of its cell and dances there, larger than at rest.
class SlotsLeapingFigure : public Sprite {
  public:
    // It wears the glad picture in the air, if there is one.
    SlotsLeapingFigure(const std::string& calm, const std::string& glad);

    void leap(Point from, double delay);

  private:
    void dance();
    Ref<Action> wear(const std::string& picture);

    std::string calm_;
    std::string glad_;
};

}  // namespace slots
