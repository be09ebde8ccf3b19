#pragma once

#include <cstdint>
#include <functional>
#include <memory>
#include <vector>

#include "engine/scene/Node.h"
#include "host/Types.h"

namespace host {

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
    void setIsHourlyBonus(bool hourly) { isHourlyBonus_ = hourly; }
    void setDailyBonus(std::int64_t bonus) { dailyBonus_ = bonus; }
    // No page shows so many of the player's chips until the flight lands, or is ended.
    void hideChips(Chips chips);
    void addEffectCallback(std::function<void()> onArrival) { callbacks_.push_back(std::move(onArrival)); }
    void start(
        engine::Ref<engine::Node> page = nullptr);  // the coins go with it; without one, with the scene

  private:
    void clear();

    engine::Point start_;
    engine::Point end_;
    engine::Point topBarCoin_;
    bool isHourlyBonus_ = false;
    std::int64_t dailyBonus_ = 0;
    std::shared_ptr<const Chips> hiddenChips_;
    std::vector<std::function<void()>> callbacks_;
    engine::Weak<engine::Node> flight_;
};

}  // namespace host
