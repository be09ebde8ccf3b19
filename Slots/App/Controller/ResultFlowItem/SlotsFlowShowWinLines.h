#pragma once

#include "Slots/App/Controller/SlotsFlowBaseItem.h"

namespace slots {

// Shows all winning lines together, and in manual play then one after another in a loop. The step stays until
// it is removed.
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
