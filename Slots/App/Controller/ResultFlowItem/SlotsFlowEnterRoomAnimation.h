#pragma once

#include "Slots/App/Controller/SlotsFlowBaseItem.h"

namespace slots {

// Holds everything back while the machine brings its table in. The view ends it with endFlow().
class SlotsFlowEnterRoomAnimation : public SlotsResultFlowItem {
  public:
    SlotsFlowEnterRoomAnimation();
    void update(double dt) override;
    void endFlow();

  private:
    bool isShowing_ = false;
};

}  // namespace slots
