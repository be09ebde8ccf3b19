#pragma once

#include "Slots/App/View/Base/SlotsBaseFeatureEffect.h"

namespace slots {

class SlotsPenguinGameView;

// The table sinks, the sea comes up behind it, and the table follows.
class SlotsPenguinFeatureEffect : public SlotsBaseFeatureEffect {
  public:
    static constexpr double SURFACING = 3.5;  // seconds until the table is back above the water

    using SlotsBaseFeatureEffect::SlotsBaseFeatureEffect;
    void showFeatureBackGround(bool isShow) override;

  private:
    SlotsPenguinGameView& bay() const;
    void dive();
    void surface();
    // Ends what is still moving and puts everything where it belongs under water, or above it.
    void settle(bool isUnderWater);
    // The whole scenery, by the height of the sea.
    void moveScenery(double delay, float direction);
    void addFreeSpinParticle(bool isShow);

    Ref<Node> waves_;
};

}  // namespace slots
