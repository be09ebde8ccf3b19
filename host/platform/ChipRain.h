#pragma once

#include "engine/scene/Action.h"

namespace host {

// Drops a few chips over its node. The chips are removed when the action ends.
class ChipRain : public engine::Action {
  public:
    void start(engine::Node& node) override;
    double step(engine::Node& node, double dt) override;

  private:
    engine::Weak<engine::Node> chips_;
    double secondsLeft_ = 0;
};

}  // namespace host
