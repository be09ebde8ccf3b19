#pragma once

#include <cstdint>
#include <functional>
#include <memory>
#include <vector>

#include "engine/scene/Node.h"
#include "host/SharedInstance.h"
#include "host/Types.h"

namespace host {

// Coins that fly in a curve to a chip counter. The setters prepare one flight, including its callbacks;
// start() starts it.
class HallFlyCoinEffect : public SharedInstance<HallFlyCoinEffect> {
  public:
    // Removes the current flight and all prepared values. Their callbacks are not called.
    static void purgeInstance();

    void setStartPosition(engine::Point world) { start_ = world; }
    void setEndPosition(engine::Point world) { end_ = world; }
    void setTopBarCoinPos(engine::Point world) { topBarCoin_ = world; }
    engine::Point getTopBarCoinPos() const { return topBarCoin_; }
    // The next two values are posted in UserBounsChipsExchangeCallbackMessage when the coins arrive.
    void setIsHourlyBonus(bool hourly) { isHourlyBonus_ = hourly; }
    void setDailyBonus(std::int64_t bonus) { dailyBonus_ = bonus; }
    // Hides this many of the player's chips on all pages until the flight arrives or is removed.
    void hideChips(Chips chips);
    void addEffectCallback(std::function<void()> onArrival) { callbacks_.push_back(std::move(onArrival)); }
    // Starts the flight as a child of the page, or of the running scene if there is no page.
    void start(engine::Ref<engine::Node> page = nullptr);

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
