#pragma once

#include "Slots/App/Controller/SlotsFlowBaseItem.h"

namespace slots {

// A small win: coins burst, the number hovers over the reels and flies into the win label. The next spin
// need not wait for it; then the win is counted at once.
class SlotsFlowWinValueEffect : public SlotsResultFlowItem {
  public:
    // holdsAll: the next spin waits for the number after all.
    SlotsFlowWinValueEffect(Chips win, bool holdsAll);
    void update(double dt) override;
    void cleanup() override { stopAnimation(); }

  private:
    void showAnimation();
    void playAnimation();
    void stopAnimation();

    Chips win_;
    double pauseFlowTime_;  // seconds that the step blocks
    bool isShowing_ = false;
    bool isCounted_ = false;
    Ref<Node> coins_;
    Ref<Node> label_;
};

}  // namespace slots
