#pragma once

#include <cstdint>
#include <functional>
#include <vector>

#include "engine/scene/Node.h"

namespace host {

// Posted on the host's events when the first coins of a flight fall in.
struct CoinsLanded {};

// A swarm of coins that flies in a curve into a chips counter. One flight is prepared by its setters, then
// started; the callbacks are for that flight only.
class HallFlyCoinEffect {
  public:
    static HallFlyCoinEffect& sharedInstance();
    // Drops the running flight and everything prepared; no callback comes any more.
    static void purgeInstance();

    void setStartPosition(engine::Point world) { start_ = world; }
    void setEndPosition(engine::Point world) { end_ = world; }
    void setTopBarCoinPos(engine::Point world) { topBarCoin_ = world; }
    engine::Point getTopBarCoinPos() const { return topBarCoin_; }
    // Both travel with the flight and are told to the world bars when it lands.
    void setIsHourlyBonus(bool hourly) { hourlyBonus_ = hourly; }
    void setDailyBonus(std::int64_t bonus) { dailyBonus_ = bonus; }
    void addEffectCallback(std::function<void()> onArrival) { callbacks_.push_back(std::move(onArrival)); }
    void start();

  private:
    void clear();

    engine::Point start_;
    engine::Point end_;
    engine::Point topBarCoin_;
    bool hourlyBonus_ = false;
    std::int64_t dailyBonus_ = 0;
    std::vector<std::function<void()>> callbacks_;
    engine::Weak<engine::Node> flight_;
};

}  // namespace host
