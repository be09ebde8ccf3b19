#pragma once

#include "Common/Prelude.h"

namespace slots {

// Covers the first log-in of players who come from an offer wall, and says that their reward is being
// confirmed.
class SlotsThemeAdviewLoadWidget : public Node {
  public:
    void init() override;
};

// Tells players who come from an offer wall that their reward is confirmed: a picture that appears after a
// moment and stays until it is closed. The reward itself comes from the offer wall.
class SlotsThemeAdviewRewardWidget : public Node {
  public:
    void init() override;
};

}  // namespace slots
