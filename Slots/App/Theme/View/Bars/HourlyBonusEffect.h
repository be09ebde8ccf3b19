#pragma once

#include <optional>

#include "Common/Prelude.h"
#include "host/widget/HourlyBonus.h"

namespace slots {

// The button of the hourly bonus. It shows the time until the bonus is ready, then asks the player to collect
// it and shows the extra percentage of their VIP tier.
class HourlyBonusEffect : public Node {
  public:
    void init() override;
    void update(double dt) override;

    Chips lastPaid() const { return bonus_->lastPaid(); }

  private:
    enum class State { Unknown, Counting, Ready, Collecting };
    State currentState() const;
    void addVipTip();
    void setHourlyBonusVisibleState(State look);
    void refreshHourlyBonus();
    void refreshVipHourlyBonus();

    std::optional<host::HourlyBonus> bonus_;
    Ref<Node> layout_, vipTip_;
    State shownState_ = State::Unknown;
};

}  // namespace slots
