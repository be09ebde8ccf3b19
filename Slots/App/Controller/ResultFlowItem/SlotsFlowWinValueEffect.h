#pragma once

#include "Slots/App/Controller/SlotsFlowBaseItem.h"

namespace slots {

// A small win: coins burst, the number hovers over the reels and flies into the win label. The next spin
// need not wait for it; then the win is counted at once.
class SlotsFlowWinValueEffect : public SlotsResultFlowItem {
  public:
    explicit SlotsFlowWinValueEffect(Chips win);
    void update(double dt) override;
    void cleanup() override { stopAnimation(); }

    double pauseFlowTime = 0.2;  // seconds that the step blocks

  private:
    void showAnimation();
    void playAnimation();
    void stopAnimation();

    Chips win_;
    bool isShowing_ = false;
    bool isCounted_ = false;
    Ref<Node> coins_;
    Ref<Node> label_;
};

}  // namespace slots
