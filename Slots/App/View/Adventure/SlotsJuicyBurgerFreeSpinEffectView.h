#pragma once

#include <vector>

#include "Slots/App/View/Adventure/SlotsAdventureFreeSpinEffectView.h"

namespace slots {

class SlotsJuicyBurgerGameView;

// Animations of the two cooks. For the first frozen reel, the cold cook's mechanical arm brings a frozen
// table; then three claws place the wilds on the reel.
class SlotsJuicyBurgerFreeSpinEffectView : public SlotsAdventureFreeSpinEffectView {
  public:
    SlotsJuicyBurgerFreeSpinEffectView(SlotsJuicyBurgerGameView& view, DragonShow dragonShow);
    void onEnter() override;

  protected:
    void loadAnimation() override;
    void playAnimation() override;
    void onAnimationEvent(const std::string& event) override;
    void onAnimationEnd() override;

  private:
    void loadClaws();
    void playClaws();

    SlotsJuicyBurgerGameView& view_;
    std::vector<Ref<Skeleton>> claws_;  // from the top row down
    int frozenColumns_;
    bool hasWinner_ = false;  // whether the fight between the cooks is over
};

}  // namespace slots
