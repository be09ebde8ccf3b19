#pragma once

#include <optional>

#include "Slots/App/View/Base/SlotsItemSprite.h"

namespace slots {

// A symbol of the dragons' machines. Its wild is an egg, which looks and moves as the dragon wants it whose
// free spins run.
class SlotsAdventureItemSprite : public SlotsItemSprite {
  public:
    SlotsAdventureItemSprite(int id, std::optional<int> featureMode)
        : SlotsItemSprite(id), featureMode_(featureMode) {}
    void setFeatureMode(std::optional<int> featureMode);

    bool showScriptAnimation(int animation = 1) override;
    virtual void showEggFreeze();
    // It snows on a wild; on a scatter that is breaking up, as soon as it is one.
    void showEggBecomeCold();
    // The scatter breaks up; what lies in it is the wild.
    void changeScatterToEgg();
    // Two scatters have come, the third has not.
    void showScatterBonusAnimation();
    // Greets the player as its reel stops, or as it is laid on the reels.
    void showScriptAnimationOnce(int way = 1);

  protected:
    std::string pictureName() const override;
    bool isAnimated() const override;

  private:
    void showWild();

    std::optional<int> featureMode_;
    bool isCoolingPending_ = false;  // once it is a wild
};

}  // namespace slots
