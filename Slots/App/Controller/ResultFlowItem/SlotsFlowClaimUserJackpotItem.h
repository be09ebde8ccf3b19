#pragma once

#include "Common/NotificationCenter.h"
#include "Slots/App/Controller/SlotsFlowBaseItem.h"

namespace slots {

class SlotsFarmUserJackpotSprite;

// Claims the ripe crop: holds everything back until the server has answered and the harvest has been shown.
class SlotsFlowClaimUserJackpotItem : public SlotsResultFlowItem {
  public:
    explicit SlotsFlowClaimUserJackpotItem(SlotsFarmUserJackpotSprite& crop);
    void init() override;
    void update(double dt) override;
    void cleanup() override;

    // The harvest is over, or was refused.
    void endFlow();

  private:
    void getClaimResult(Chips bonus, int nextType);

    SlotsFarmUserJackpotSprite& crop_;
    Subscriptions subscriptions_;
    bool start_ = false;
};

}  // namespace slots
