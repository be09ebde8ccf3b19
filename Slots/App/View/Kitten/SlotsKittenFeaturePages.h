#pragma once

#include "Slots/App/View/Effect/SlotsAnimationEffect.h"

namespace slots {

// What shows before the free spins: first the banner, then the room's own animation.

class SlotsKittenEnterFeatureWidget : public PushedWidget {
  public:
    SlotsKittenEnterFeatureWidget() { ignoresBackKey = true; }
    void onEnter() override;

  protected:
    std::string getWidgetJsonName() const override;
    void loadUI() override;
};

// An animation that the room plays before its free spins, over touches that nobody may hear. Free spins won
// in free spins have no page that would take its place: it fades away.
class SlotsKittenFeaturePage : public SlotsAnimationEffect {
  protected:
    void loadUI() override;
    void onAnimationFinished() override;
    bool isRetrigger() const;
};

// The friends come together, over the whole screen.
class SlotsKittenThreeDogWidget : public SlotsKittenFeaturePage {
  public:
    void onEnter() override;

  protected:
    void loadUI() override;
    void onAnimationFinished() override;
};

// They are seen in a window over the reels. The last picture stays, and the game goes on, until the free
// spins begin.
class SlotsBearFeatureSpineWidget : public SlotsKittenFeaturePage {
  public:
    void onEnter() override;

  protected:
    void loadUI() override;
    void onAnimationFinished() override;

  private:
    Ref<Node> window_;
};

}  // namespace slots
