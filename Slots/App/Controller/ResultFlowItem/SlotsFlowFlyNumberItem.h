#pragma once

#include "Slots/App/Controller/SlotsFlowBaseItem.h"

namespace slots {

// A win that appears over the reels and flies to the label that counts it.
struct FlyWinNumber {
    Chips chips = 0;
    double delay = 0;
    bool toWin = true;  // to the win label, increasing the shown win; otherwise to the chips
    double holdingTime = 0.8;
    float scale = 1;
    bool setHoldWin = true;  // releases the holding win on arrival
    bool showGamble = true;  // offers the double-up game on arrival
};

class SlotsFlowFlyNumberItem : public SlotsResultFlowItem {
  public:
    explicit SlotsFlowFlyNumberItem(const FlyWinNumber& number);
    void update(double dt) override;
    // Removing the step before the number's arrival adds nothing to the shown win.
    void cleanup() override;

  private:
    void startFlow();
    void fly();
    void onFlyingWinArrived(Point target);
    void showCoinBurst(Point target);

    FlyWinNumber number_;
    Ref<Node> numBg_;  // its actions call this step, which removes it in cleanup()
    bool hasStarted_ = false;
};

}  // namespace slots
