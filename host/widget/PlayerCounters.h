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
    enum class Pace { Rolling, Jumping };  // to each new value
    explicit PlayerCounters(const engine::Node& layout, Pace pace = Pace::Rolling);

    void update(double dt);

  private:
    void follow(bool rolling);

    engine::Ref<ScrollNumberWidgetContainer> chips_;
    engine::Ref<ScrollNumberWidgetContainer> gems_;
    Pace pace_;
};

}  // namespace host
