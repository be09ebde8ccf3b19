#pragma once

#include <vector>

#include "Slots/App/View/Adventure/SlotsAdventureFreeSpinEffectView.h"

namespace slots {

class SlotsJuicyBurgerGameView;

// Animations of the diner's two cooks, who take the place of the two dragons. When the first reel freezes,
// the mechanical arm of the ice cook brings frozen reels. On each reel that freezes, three claws place the
// wilds.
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
    std::vector<Ref<Skeleton>> claws_;  // one for each row
    int frozenColumns_;
    bool hasWinner_ = false;  // whether the fight between the cooks is over
};

}  // namespace slots
