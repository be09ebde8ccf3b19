#pragma once

#include <functional>
#include <vector>

#include "engine/base/Geometry.h"
#include "engine/base/MessageHub.h"
#include "host/Types.h"

namespace host {

struct GetSpecialBonusMessage;

// The free chips of every hour, for whatever shows them: knows when they are ready, collects them, and lets
// their coins fly into the bar that counts the player's chips.
class HourlyBonus {
  public:
    // coinStart: where they fly from, on the screen.
    explicit HourlyBonus(std::function<engine::Point()> coinStart);

    // Asks the server how long it still takes.
    void requestTimeLeft();
    // To be called every frame: when the hour should be over, the server is asked whether it is.
    void update();
    void collect();

    Chips amount() const { return amount_; }  // 0 until the server has told it
    Chips lastPaid() const { return lastPaid_; }
    bool isReady() const { return isReady_; }
    bool isCollecting() const { return isCollecting_; }
    int secondsLeft() const;

  private:
    // The bonus is paid, and the next hour runs.
    void receiveGetSpecialBonusMessage(const GetSpecialBonusMessage& next);
    void updateState(int secondsLeft, Chips amount);
    void startCoinFlight() const;

    std::function<engine::Point()> coinStart_;
    Chips amount_ = 0;
    Chips lastPaid_ = 0;
    bool isReady_ = false;
    bool isCollecting_ = false;
    double nextRequestAt_ = 0;
    std::vector<engine::Subscription> subscriptions_;
};

}  // namespace host
