#pragma once

#include "Slots/App/Controller/SlotsFlowBaseItem.h"

namespace slots {

// Shows all winning lines together, then one after another in a loop, until it is removed by name.
class SlotsFlowShowWinLines : public SlotsResultFlowItem {
  public:
    SlotsFlowShowWinLines();
    void init() override;
    void update(double dt) override;
    void cleanup() override;

  private:
    void showNextLine();
};

}  // namespace slots
