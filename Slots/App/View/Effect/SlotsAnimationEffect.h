#pragma once

#include <string>

#include "Slots/App/View/Base/PushedWidget.h"
#include "engine/skeleton/Skeleton.h"

namespace slots {

// A full-screen animation that plays once and ends its step a moment later.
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
