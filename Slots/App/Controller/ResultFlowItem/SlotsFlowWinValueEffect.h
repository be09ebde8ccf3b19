#pragma once

#include <functional>

#include "Slots/App/Controller/SlotsFlowBaseItem.h"

namespace slots {

// Presents a small win: coins burst, and the number hovers in the middle and flies to the win label. If the
// next spin starts earlier, the win is counted at once. Free spins and pages that would cover the number wait
// for it.
class SlotsFlowWinValueEffect : public SlotsResultFlowItem {
  public:
    // onLanded: called once, when the number reaches the label or the step is removed.
    SlotsFlowWinValueEffect(Chips win, std::function<void()> onLanded);
    void update(double dt) override;
    void cleanup() override;

  private:
    bool isPageNext() const;
    void showAnimation();
    void playAnimation();
    void stopAnimation();

    Chips win_;
    double elapsed_ = 0;  // since the effect started
    std::function<void()> onLanded_;
    Ref<Node> coins_;
    Ref<Node> label_;  // its actions call this step, so cleanup() removes it
};

}  // namespace slots
