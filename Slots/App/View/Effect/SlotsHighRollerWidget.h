#pragma once

#include "Common/Prelude.h"

namespace slots {

// A phoenix spreads its wings over the machine and idles until its owner removes it.
class SlotsHighRollerWidget : public Node {
  public:
    void init() override;
    void onExit() override;
};

}  // namespace slots
