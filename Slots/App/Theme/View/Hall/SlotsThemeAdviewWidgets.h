#pragma once

#include "Common/Prelude.h"

namespace slots {

// For players whom an offer wall has sent here: the wall's reward is being confirmed. Lies over the first
// log-in.
class SlotsThemeAdviewLoadWidget : public Node {
  public:
    void init() override;
};

// What follows it: a picture that comes up after a moment and stays until it is closed. It grants nothing;
// the offer wall does.
class SlotsThemeAdviewRewardWidget : public Node {
  public:
    void init() override;
};

}  // namespace slots
