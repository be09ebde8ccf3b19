#pragma once

#include "Slots/App/View/Base/SlotsBaseFeatureEffect.h"

namespace slots {

class SlotsPenguinGameView;

// The table sinks, the sea comes up behind it, and the table follows.
class SlotsPenguinFeatureEffect : public SlotsBaseFeatureEffect {
  public:
    using SlotsBaseFeatureEffect::SlotsBaseFeatureEffect;
    void showFeatureBackGround(bool isShow) override;

  protected:
    std::vector<Change> getChangeList() const override;

  private:
    SlotsPenguinGameView& penguinView() const;
    void moveUnderWater();
    void moveAboveWater();
    // Ends what is still moving and puts everything where it belongs under water, or above it.
    void finishMovement(bool isUnderWater);
    // The height of the sea, by which everything moves.
    Point seaHeight() const;
    void moveScenery(double delay, Point way);
    // The table changes its ground where nobody sees it.
    void placeTableBelowScreen(bool isForSea);
    void addFreeSpinParticle(bool isShow);

    Ref<Node> waves_;
};

}  // namespace slots
