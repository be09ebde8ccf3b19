#pragma once

#include "Common/Prelude.h"
#include "engine/skeleton/Skeleton.h"

namespace slots {

// The dealer of a card table, who moves once each time the game asks.
class DealerSpineView : public Node {
  public:
    void init() override;
    // Nothing while she still moves.
    void playAnimation();

  private:
    Ref<Skeleton> skeleton_;
    bool isPlaying_ = false;
};

}  // namespace slots
