#pragma once

#include "Common/Prelude.h"

namespace slots {

// A phoenix that spreads its wings over the machine until it is removed. No machine shows it.
class SlotsHighRollerWidget : public Node {
  public:
    void init() override;
    void onExit() override;
};

}  // namespace slots
