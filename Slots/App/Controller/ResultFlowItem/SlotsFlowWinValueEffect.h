#pragma once

#include <functional>

#include "Slots/App/Controller/SlotsFlowBaseItem.h"

namespace slots {

// A small win: coins burst, the number hovers in the middle and flies into the win label. The next spin
// need not wait for it; then the win is counted at once. Free spins and pages that would cover it wait.
class SlotsFlowWinValueEffect : public SlotsResultFlowItem {
  public:
    // onLanded: called once, when the number is in the label or the step is removed.
    SlotsFlowWinValueEffect(Chips win, std::function<void()> onLanded);
    void update(double dt) override;
    void cleanup() override;

  private:
    bool isPageNext() const;
    void showAnimation();
    void playAnimation();
    void stopAnimation();

    Chips win_;
    double elapsed_ = 0;  // since it shows
    std::function<void()> onLanded_;
    Ref<Node> coins_;
    Ref<Node> label_;  // its actions call the step, which removes it in cleanup()
};

}  // namespace slots
