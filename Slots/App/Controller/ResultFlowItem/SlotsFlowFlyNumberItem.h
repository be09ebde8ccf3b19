#pragma once

#include "Slots/App/Controller/SlotsFlowBaseItem.h"

namespace slots {

// A win that appears over the reels and flies to the label that counts it.
struct FlyWinNumber {
    Chips chips = 0;
    double delay = 0;
    bool toWin = true;  // adds it to the shown win; otherwise it flies to the chips or the score
    double holdingTime = 0.8;
    float scale = 1;
    bool setHoldWin = true;  // on arrival, subtracts the number from the wins that SlotsControl holds back
    bool showGamble = true;  // offers the double-up game on arrival
};

class SlotsFlowFlyNumberItem : public SlotsResultFlowItem {
  public:
    explicit SlotsFlowFlyNumberItem(const FlyWinNumber& number);
    // Removes the flying number. If it has not arrived yet, nothing is added to the shown win.
    void cleanup() override;

  protected:
    void start() override;

  private:
    void fly();
    void onFlyingWinArrived(Point target);
    void showCoinBurst(Point target);

    FlyWinNumber number_;
    Ref<Node> numBg_;  // its actions call this step, so cleanup() removes it
};

}  // namespace slots
