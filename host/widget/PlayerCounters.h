#pragma once

#include "engine/base/Ref.h"

namespace engine {
class Node;
}

namespace host {

class ScrollNumberWidgetContainer;

// The player's chips and gems on the labels "chips" and "gems" of a layout; either may be missing. They
// follow the player's record, and chips on their way as they arrive.
class PlayerCounters {
  public:
    enum class Mode { Rolling, Immediate };  // to each new value
    explicit PlayerCounters(const engine::Node& layout, Mode mode = Mode::Rolling);

    void update(double dt);

  private:
    void updateTargets(bool rolling);

    engine::Ref<ScrollNumberWidgetContainer> chips_;
    engine::Ref<ScrollNumberWidgetContainer> gems_;
    Mode mode_;
};

}  // namespace host
