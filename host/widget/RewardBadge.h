#pragma once

#include "engine/scene/Node.h"
#include "host/widget/HourlyBonus.h"

namespace host {

// Gift icon on the back button to the casino hall. Visible while the hall has a reward to collect.
class RewardBadge : public engine::Node {
  public:
    RewardBadge();
    void init() override;
    void update(double dt) override;

  private:
    bool hasUnclaimedReward() const;

    HourlyBonus hourlyBonus_;
    engine::Ref<engine::Node> icon_;
};

}  // namespace host
