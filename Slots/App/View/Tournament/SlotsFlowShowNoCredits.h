#pragma once

#include <functional>

#include "Slots/App/Controller/SlotsFlowBaseItem.h"

namespace slots {

// The credits do not pay for another spin. Blocks for good: the pop-up leads away from the machine.
class SlotsFlowShowNoCredits : public SlotsResultFlowItem {
  public:
    explicit SlotsFlowShowNoCredits(std::function<Ref<Node>()> makePage);
    void update(double dt) override;

  private:
    // Free spins won with the last credits are played first.
    bool isPlayOver() const;

    const std::function<Ref<Node>()> makePage_;
    bool isShowing_ = false;
};

}  // namespace slots
