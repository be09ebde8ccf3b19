#pragma once

#include <functional>

#include "Slots/App/Controller/SlotsFlowBaseItem.h"

namespace slots {

// The credits do not pay for another spin. Blocks until the tournament ends: the pop-up leads away from the
// machine.
class SlotsFlowShowNoCredits : public SlotsResultFlowItem {
  public:
    explicit SlotsFlowShowNoCredits(std::function<Ref<Node>()> makePage);
    void update(double dt) override;
    void cleanup() override;

  private:
    // Free spins won with the last credits are played first, and a mystery ball may still fall.
    bool isPlayOver() const;

    const std::function<Ref<Node>()> makePage_;
    Ref<Node> page_;
};

}  // namespace slots
