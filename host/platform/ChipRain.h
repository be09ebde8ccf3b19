#pragma once

#include "engine/scene/Action.h"

namespace host {

// A handful of chips falls over the node that runs this, and is gone with the action.
class ChipRain : public engine::Action {
  public:
    void start(engine::Node& node) override;
    double step(engine::Node& node, double dt) override;

  private:
    engine::Weak<engine::Node> chips_;
    double secondsLeft_ = 0;
};

}  // namespace host
