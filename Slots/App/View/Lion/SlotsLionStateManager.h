#pragma once

#include "Slots/App/View/Sticky/SlotsStickyStateManager.h"

namespace slots {

// Strips grow by a wild with every free spin, as the server's do.
class SlotsLionStateManager : public SlotsStickyStateManager {
  public:
    void init() override;
    void setStickyElementList(const ReelStrips& stripList) override;
    bool freeSpin() override;
    void giveBackFreeSpin() override;
    void resumeSpinResult() override;

  protected:
    void takeFeature(std::optional<int> mode, const std::vector<int>& strips) override;

  private:
    void recoverStrip() { grow(0); }
    void grow(int wilds);

    ReelStrips elementListBack_;  // as the room has brought them
    int grownWilds_ = 0;
};

}  // namespace slots
