#pragma once

#include "Slots/App/View/Base/SlotsBaseFeatureEffect.h"

namespace slots {

class SlotsPenguinGameView;

// Free-spin effect: the reels sink, the sea rises behind them, and the reels appear again under water.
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
    // Returns the height of the sea, by which the scenery moves.
    Point seaHeight() const;
    void moveScenery(double delay, Point offset);
    // Changes the position and background of the reels while they are below the screen, where the change
    // can't be seen.
    void placeTableBelowScreen(bool isForSea);
    void addFreeSpinParticle(bool isShow);

    Ref<Node> waves_;
};

}  // namespace slots
