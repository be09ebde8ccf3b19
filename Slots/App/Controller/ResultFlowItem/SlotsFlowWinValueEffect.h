#pragma once

#include <functional>

#include "Slots/App/Controller/SlotsFlowBaseItem.h"

namespace slots {

// A small win: coins burst, the number hovers in the middle and flies into the win label. The next spin
// need not wait for it; then the win is counted at once.
class SlotsFlowWinValueEffect : public SlotsResultFlowItem {
  public:
    // holdsAll: the next spin waits for the number after all. onLanded: called once, when the number is in
    // the label or nobody waits for it any more.
    SlotsFlowWinValueEffect(Chips win, bool holdsAll, std::function<void()> onLanded);
    void update(double dt) override;
    void cleanup() override;

  private:
    void showAnimation();
    void playAnimation();
    void stopAnimation();

    Chips win_;
    double pauseFlowTime_;  // seconds that the step blocks
    double time_ = 0;       // since it shows
    std::function<void()> onLanded_;
    Ref<Node> coins_;
    Ref<Node> label_;
};

}  // namespace slots
