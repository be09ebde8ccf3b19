#pragma once

#include <string>

#include "Slots/App/View/Base/PushedWidget.h"
#include "engine/skeleton/Skeleton.h"

namespace slots {

// Page with an animation that plays once.
class SlotsAnimationEffect : public PushedWidget {
  public:
    SlotsAnimationEffect() { ignoresBackKey = true; }

  protected:
    // Plays the skeleton at `path`, which has no file extension.
    void playOnce(const std::string& path, Point place);
    // Called once, a moment after the end of the animation.
    virtual void onAnimationFinished() { closeView(); }

    Ref<Skeleton> skeletonNode;
};

}  // namespace slots
