#pragma once

#include "Slots/App/View/Sticky/SlotsStickyStateManager.h"

namespace slots {

// State of the machine whose strips gain wilds during free spins, as on the server.
class SlotsLionStateManager : public SlotsStickyStateManager {
  public:
    void init() override;
    void setStickyElementList(const ReelStrips& strips) override;
    bool freeSpin() override;
    void refundFreeSpin() override;
    void resumeSpinResult() override;

  protected:
    void applyFeature(std::optional<int> mode, const std::vector<int>& strips) override;

  private:
    void recoverStrip() { setAddedWilds(0); }
    void setAddedWilds(int wilds);

    int addedWilds_ = 0;  // at the end of each strip but the first
};

}  // namespace slots
