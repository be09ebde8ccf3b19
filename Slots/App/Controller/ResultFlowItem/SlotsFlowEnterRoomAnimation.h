#pragma once

#include "Slots/App/Controller/SlotsFlowBaseItem.h"

namespace slots {

// Blocks all other steps during the machine's entry animation. The game view ends this step with endFlow().
class SlotsFlowEnterRoomAnimation : public SlotsResultFlowItem {
  public:
    SlotsFlowEnterRoomAnimation();
    void endFlow();

  protected:
    void start() override;
};

}  // namespace slots
