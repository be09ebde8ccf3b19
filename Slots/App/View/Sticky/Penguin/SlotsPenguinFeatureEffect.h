#pragma once

#include "Slots/App/View/Base/SlotsBaseFeatureEffect.h"

namespace slots {

class SlotsPenguinGameView;

// Free-spin effect: the table sinks, the sea rises behind it, and the table appears again under water.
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
    // Stops all movements and places everything for play under water or above it.
    void finishMovement(bool isUnderWater);
    // Returns the height of the sea, the distance of all movements.
    Point seaHeight() const;
    void moveScenery(double delay, Point offset);
    // Changes the table's position and background while it is below the screen, where the change can't be
    // seen.
    void placeTableBelowScreen(bool isForSea);
    void addFreeSpinParticle(bool isShow);

    Ref<Node> waves_;
};

}  // namespace slots
