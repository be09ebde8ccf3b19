#pragma once

#include "Common/Prelude.h"

namespace slots {

// A phoenix spreads its wings over the machine and stays until it is removed. No room shows it by itself.
class SlotsHighRollerWidget : public Node {
  public:
    void init() override;
    void onExit() override;
};

}  // namespace slots
