#pragma once

#include <functional>

#include "Common/NotificationCenter.h"
#include "Slots/App/Controller/SlotsFlowBaseItem.h"

namespace slots {

// Claims the player's own jackpot: holds everything back until the server has answered and its page has been
// shown.
class SlotsFlowClaimUserJackpotItem : public SlotsResultFlowItem {
  public:
    using Show = std::function<void(Chips bonus, int nextType)>;
    // onEnd: the claim is over, paid or refused.
    SlotsFlowClaimUserJackpotItem(Show show, std::function<void()> onEnd);
    void init() override;
    void update(double dt) override;
    void cleanup() override;

    // The show is over, or the claim was refused.
    void endFlow();

  private:
    const Show show_;
    const std::function<void()> onEnd_;
    Subscriptions subscriptions_;
    bool start_ = false;
};

}  // namespace slots
