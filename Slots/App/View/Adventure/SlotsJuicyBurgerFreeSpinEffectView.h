#pragma once

#include <vector>

#include "Slots/App/View/Adventure/SlotsAdventureFreeSpinEffectView.h"

namespace slots {

class SlotsJuicyBurgerGameView;

// The cooks at work. The first frozen reel takes a frozen table, which the cold cook's arm brings; then three
// claws lay the reel's wilds on ice.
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
    bool hasWinner_ = false;  // the quarrel is over
};

}  // namespace slots
