#pragma once

#include "Slots/App/Controller/SlotsFlowBaseItem.h"

namespace slots {

// A win that appears over the reels and flies to where it is counted.
struct FlyWinNumber {
    Chips chips = 0;
    double delay = 0;
    bool toWin = true;  // to the win label and onto the shown win; else to the chips
    double holdingTime = 0.8;
    float scale = 1;
    bool setHoldWin = true;  // on arrival the win is no longer held back from the chips
    bool showGamble = true;  // on arrival the player may double it
};

class SlotsFlowFlyNumberItem : public SlotsResultFlowItem {
  public:
    explicit SlotsFlowFlyNumberItem(const FlyWinNumber& number);
    void update(double dt) override;
    // Removed before its arrival, the number credits nothing.
    void cleanup() override;

  private:
    void startFlow();
    void fly();
    void onFlyingWinArrived(Point target);
    void showCoinBurst(Point target);

    FlyWinNumber number_;
    Ref<Node> numBg_;  // its actions call the step, which removes it in cleanup()
    bool hasStarted_ = false;
};

}  // namespace slots
