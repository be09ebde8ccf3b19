#pragma once

#include <string>
#include <vector>

#include "Slots/App/View/Adventure/SlotsAdventureGameView.h"
#include "Slots/App/View/Base/PushedWidget.h"

namespace engine {
class Skeleton;
}

namespace slots {

// A dragon over the whole screen. Its animation says when the reels burn or freeze; whatever it says is kept
// until the next tick and then done in order, however long a frame has taken. It goes when the animation
// ends, at the latest after 15 seconds.
class SlotsAdventureFreeSpinEffectView : public PushedWidget {
  public:
    SlotsAdventureFreeSpinEffectView(SlotsAdventureGameView& view, DragonShow dragonShow)
        : delegate(view), show(dragonShow) {
        ignoresBackKey = true;
    }
    void onEnter() override;
    void update(double dt) override;

  protected:
    void loadUI() override;

    // ---- hooks of skins ----
    virtual void loadAnimation();
    // Starts animation and sounds of the show.
    virtual void playAnimation();
    virtual void onAnimationEvent(const std::string& event);
    // The watched animation is over.
    virtual void onAnimationEnd();

    // A skeleton on this page; what it says comes to onAnimationEvent().
    Ref<Skeleton> addSkeleton(const std::string& name, Point place);
    // The end of this skeleton's animation is the end of the show.
    void setMainSkeleton(Skeleton& skeleton);
    bool isWin() const { return show == DragonShow::RedDragonWin || show == DragonShow::BlueDragonWin; }
    // Lets the free spins go on, and goes.
    void finish();

    SlotsAdventureGameView& delegate;
    const DragonShow show;
    Ref<Skeleton> skeletonNode;

  private:
    std::vector<std::string> events_;
    bool isComplete_ = false;
    bool isFinished_ = false;
    double time_ = 0;
};

}  // namespace slots
