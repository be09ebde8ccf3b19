#pragma once

#include <functional>
#include <vector>

#include "engine/base/Geometry.h"
#include "engine/base/MessageHub.h"
#include "host/Types.h"

namespace host {

struct GetSpecialBonusMessage;

// Model of the hourly bonus for the widgets that show it: knows when the bonus is ready, collects it, and
// starts the flight of its coins to the chip counter.
class HourlyBonus {
  public:
    // `coinStart` returns where the coins start, in screen coordinates.
    explicit HourlyBonus(std::function<engine::Point()> coinStart);

    // Requests the time and amount of the bonus from the server if they are unknown or the time is up. Must
    // be called every tick.
    void update();
    void collect();

    Chips amount() const { return amount_; }  // 0 until the first response
    Chips lastPaid() const { return lastPaid_; }
    bool isReady() const { return isReady_; }
    bool isCollecting() const;
    int secondsLeft() const;

  private:
    // Handles the payment of the bonus and starts the wait for the next one.
    void receiveGetSpecialBonusMessage(const GetSpecialBonusMessage& next);
    void updateState(int secondsLeft, Chips amount);
    void startCoinFlight() const;

    std::function<engine::Point()> coinStart_;
    Chips amount_ = 0;
    Chips lastPaid_ = 0;
    bool isReady_ = false;
    std::vector<engine::Subscription> subscriptions_;
};

}  // namespace host
