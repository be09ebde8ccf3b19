#pragma once

#include <optional>

#include "Slots/App/View/Base/SlotsItemSprite.h"

namespace slots {

// Symbol of the machines with two dragons. The look of a wild depends on the dragon of the current free
// spins.
class SlotsAdventureItemSprite : public SlotsItemSprite {
  public:
    SlotsAdventureItemSprite(int id, std::optional<int> featureMode)
        : SlotsItemSprite(id), featureMode_(featureMode) {}
    void setFeatureMode(std::optional<int> featureMode);

    bool showScriptAnimation(int animation = 1) override;
    virtual void showEggFreeze();
    // Plays the animation in which a wild freezes. If a scatter is still turning into this wild, the
    // animation follows afterwards.
    void showEggBecomeCold();
    // Breaks up the scatter, which reveals a wild.
    void changeScatterToEgg();
    // Plays the animation of two scatters that the third one did not follow.
    void showScatterBonusAnimation();
    // Plays the symbol's short animation when its reel stops or when it is placed on the reels.
    void showScriptAnimationOnce(int animation = 1);

  protected:
    std::string pictureName() const override;
    bool isAnimated() const override;

  private:
    void showWild();

    std::optional<int> featureMode_;
    bool isCoolingPending_ = false;  // to be played when the scatter has become a wild
};

}  // namespace slots
