#pragma once

#include "Common/Prelude.h"
#include "engine/skeleton/Skeleton.h"

namespace slots {

// The dealer of a card table. Plays one animation each time the game requests it.
class DealerSpineView : public Node {
  public:
    void init() override;
    // Does nothing while an animation is running.
    void playAnimation();

  private:
    Ref<Skeleton> skeleton_;
    bool isPlaying_ = false;
};

}  // namespace slots
