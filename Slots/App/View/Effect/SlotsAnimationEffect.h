#pragma once

#include <string>

#include "Slots/App/View/Base/PushedWidget.h"
#include "engine/skeleton/Skeleton.h"

namespace slots {

// A full-screen animation that plays once and ends its step a moment later.
class SlotsAnimationEffect : public PushedWidget {
  public:
    SlotsAnimationEffect() { ignoresBackKey = true; }
    void tick(double dt) override;

  protected:
    // `path` without ending.
    void playOnce(const std::string& path, Point place);
    // Ends the step; only the first call counts.
    void closeWidget();
    // The animation has been seen.
    virtual void onAnimationFinished() { closeWidget(); }

    Ref<Skeleton> skeletonNode;

  private:
    bool animationFinished_ = false;
    bool hasLeave_ = false;
    double showTime_ = 0.2;  // after the animation
};

}  // namespace slots
