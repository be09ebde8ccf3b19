#pragma once

#include <cstdint>
#include <functional>
#include <memory>
#include <optional>
#include <vector>

#include "engine/scene/Node.h"
#include "host/SharedInstance.h"
#include "host/Types.h"

namespace host {

// Coins that fly in a curve to a chip counter. Callers prepare a flight, including its callbacks, and then
// start() it.
class HallFlyCoinEffect : public SharedInstance<HallFlyCoinEffect> {
  public:
    // Removes the latest flight and the prepared one. Their callbacks are not called.
    static void purgeInstance();

    void setStartPosition(engine::Point world) { next_.start = world; }
    // Sets where the flight ends, by default at the place set by setTopBarCoinPos().
    void setEndPosition(engine::Point world) { next_.end = world; }
    // Sets the place of the chip counter on the screen.
    void setTopBarCoinPos(engine::Point world) { topBarCoin_ = world; }
    // The next two values are posted in UserBonusChipsExchangeCallbackMessage when the coins arrive.
    void setIsHourlyBonus(bool hourly) { next_.isHourlyBonus = hourly; }
    void setDailyBonus(std::int64_t bonus) { next_.dailyBonus = bonus; }
    // Hides this many of the player's chips (SessionManager::hideChips) until the flight arrives or is
    // removed.
    void hideChips(Chips chips);
    void addEffectCallback(std::function<void()> onArrival) {
        next_.callbacks.push_back(std::move(onArrival));
    }
    // Starts the flight as a child of the page, or of the running scene if there is no page.
    void start(engine::Ref<engine::Node> page = nullptr);

  private:
    struct Flight {
        engine::Point start;
        std::optional<engine::Point> end;
        bool isHourlyBonus = false;
        std::int64_t dailyBonus = 0;
        std::shared_ptr<const Chips> hiddenChips;
        std::vector<std::function<void()>> callbacks;
    };

    Flight next_;
    engine::Point topBarCoin_;
    engine::Weak<engine::Node> flight_;  // the latest one
};

}  // namespace host
