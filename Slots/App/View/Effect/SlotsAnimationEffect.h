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
    // Plays the skeleton at `path`, which has no file extension.
    void playOnce(const std::string& path, Point place);
    // Ends the step that shows this animation. Further calls do nothing.
    void closeWidget();
    // Called when the animation has ended.
    virtual void onAnimationFinished() { closeWidget(); }

    Ref<Skeleton> skeletonNode;

  private:
    bool animationFinished_ = false;
    bool isClosed_ = false;
    double showTime_ = 0.2;  // seconds after the end of the animation
};

}  // namespace slots
