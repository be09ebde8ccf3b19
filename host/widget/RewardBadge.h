#pragma once

#include "engine/scene/Node.h"
#include "host/widget/HourlyBonus.h"

namespace host {

// A present on the way to the casino hall, to be seen while the hall has something to give.
class RewardBadge : public engine::Node {
  public:
    RewardBadge();
    void init() override;
    void onEnter() override;
    void update(double dt) override;

  private:
    bool hasUnclaimedReward() const;

    HourlyBonus hourlyBonus_;
    engine::Ref<engine::Node> icon_;
};

}  // namespace host
