#pragma once

#include "Slots/App/Controller/SlotsFlowBaseItem.h"

namespace slots {

// Blocks all other steps while the machine's table moves in. The view ends it with endFlow().
class SlotsFlowEnterRoomAnimation : public SlotsResultFlowItem {
  public:
    SlotsFlowEnterRoomAnimation();
    void update(double dt) override;
    void endFlow();

  private:
    bool isShowing_ = false;
};

}  // namespace slots
