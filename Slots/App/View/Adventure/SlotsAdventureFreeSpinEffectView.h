#pragma once

#include <string>

#include "Slots/App/View/Adventure/SlotsAdventureGameView.h"
#include "Slots/App/View/Base/PushedWidget.h"

namespace engine {
class Skeleton;
}

namespace slots {

// Dragon animation over the whole screen. Events of the animation make the reels burn or freeze. The page
// closes when the animation ends, or after 15 seconds at the latest.
class SlotsAdventureFreeSpinEffectView : public PushedWidget {
  public:
    SlotsAdventureFreeSpinEffectView(SlotsAdventureGameView& view, DragonShow dragonShow)
        : delegate(view), show(dragonShow) {
        ignoresBackKey = true;
    }
    void onEnter() override;

  protected:
    void loadUI() override;

    // ---- hooks of skins ----
    virtual void loadAnimation();
    // Starts the animation and sounds of `show`.
    virtual void playAnimation();
    virtual void onAnimationEvent(const std::string& event);
    // Called when the animation of the main skeleton has ended.
    virtual void onAnimationEnd() { finish(); }

    // Adds a skeleton whose events are passed to onAnimationEvent().
    Ref<Skeleton> addSkeleton(const std::string& name, Point place);
    // Makes the end of this skeleton's animation the end of the page.
    void setMainSkeleton(Skeleton& skeleton);
    bool isWin() const { return show == DragonShow::RedDragonWin || show == DragonShow::BlueDragonWin; }
    // Closes the page. After burning or freezing reels, continues the free spin first.
    void finish();

    SlotsAdventureGameView& delegate;
    const DragonShow show;
    Ref<Skeleton> skeletonNode;
};

}  // namespace slots
