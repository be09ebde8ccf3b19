#pragma once

#include "Slots/App/Controller/StateManager/SlotsStickyStateManager.h"

namespace slots {

// Strips grow by a wild with every free spin, as the server's do.
class SlotsLionStateManager : public SlotsStickyStateManager {
  public:
    void init() override;
    void setStickyElementList(const ReelStrips& stripList) override;
    bool freeSpin() override;
    void giveBackFreeSpin() override;
    // The strips as they were before the free spins.
    void recoverStrip();

  private:
    ReelStrips elementListBack_;
};

}  // namespace slots
