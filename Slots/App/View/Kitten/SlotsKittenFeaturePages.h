#pragma once

#include "Slots/App/View/Effect/SlotsAnimationEffect.h"

namespace slots {

// Banner that announces free spins, before the machine's own animation.

class SlotsKittenEnterFeatureWidget : public PushedWidget {
  public:
    SlotsKittenEnterFeatureWidget() { ignoresBackKey = true; }
    void onEnter() override;

  protected:
    std::string getWidgetJsonName() const override;
    void loadUI() override;
};

// Base class of the animations before the free spins, which block touches. For free spins won during free
// spins no start page follows, so the animation fades out.
class SlotsKittenFeaturePage : public SlotsAnimationEffect {
  protected:
    void loadUI() override;
    void onAnimationFinished() override;
    bool isRetrigger() const;
};

// Full-screen animation with the animals of the friend symbols.
class SlotsKittenThreeDogWidget : public SlotsKittenFeaturePage {
  public:
    void onEnter() override;

  protected:
    void loadUI() override;
    void onAnimationFinished() override;
};

// Animation in a window over the reels. Its last frame stays until the free spins begin.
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
