#pragma once

#include <functional>

#include "Common/NotificationCenter.h"
#include "Slots/App/Controller/SlotsFlowBaseItem.h"

namespace slots {

// Step that claims the ripe crop, the player's own prize. It blocks the flow until the server has responded
// and the harvest has been shown.
class SlotsFlowClaimUserJackpotItem : public SlotsResultFlowItem {
  public:
    using Show = std::function<void(Chips bonus, int nextType)>;
    // `onEnd` is called when the step ends.
    SlotsFlowClaimUserJackpotItem(Show show, std::function<void()> onEnd);
    void init() override;
    void cleanup() override;

    // Ends the step after the harvest has been shown or the claim has failed.
    void endFlow();

  protected:
    void start() override;

  private:
    const Show show_;
    const std::function<void()> onEnd_;
    Subscriptions subscriptions_;
};

}  // namespace slots
