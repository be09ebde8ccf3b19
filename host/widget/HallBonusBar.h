#pragma once

#include <optional>
#include <string>

#include "engine/scene/Node.h"
#include "host/widget/HourlyBonus.h"

namespace host {

// Bar with the hourly bonus, the daily wheel and the quests, and the state of each.
class HallBonusBar : public engine::Node {
  public:
    void init() override;
    void update(double dt) override;

  private:
    void show(const std::string& name, const std::string& state, bool hasReward);
    std::string hourlyState() const;

    engine::Ref<engine::Node> layout_;
    std::optional<HourlyBonus> hourlyBonus_;
};

}  // namespace host
