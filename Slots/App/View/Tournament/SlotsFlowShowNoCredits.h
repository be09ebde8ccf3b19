#pragma once

#include <functional>

#include "Slots/App/Controller/SlotsFlowBaseItem.h"

namespace slots {

// Step that shows a pop-up when the credits do not pay for another spin. It blocks the flow until the
// tournament ends, because the pop-up leads away from the machine.
class SlotsFlowShowNoCredits : public SlotsResultFlowItem {
  public:
    explicit SlotsFlowShowNoCredits(std::function<Ref<Node>()> makePage);
    void update(double dt) override;
    void cleanup() override;

  private:
    // Whether nothing is left to play: free spins won with the last credits come first, and the ball of a
    // mystery jackpot may still be falling.
    bool isPlayOver() const;

    const std::function<Ref<Node>()> makePage_;
    Ref<Node> page_;
};

}  // namespace slots
