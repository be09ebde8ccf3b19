#pragma once

#include "Slots/App/View/Adventure/SlotsAdventureGameView.h"

namespace slots {

// Machine screen of Neon City, a variant of the machines with two dragons. It has no treasure map, and its
// reels do not move for free spins; instead the screen shakes when the red dragon strikes.
class SlotsCyberpunkGameView : public SlotsAdventureGameView {
  public:
    void showEnterRoomAnimation(const Ref<SlotsFlowEnterRoomAnimation>& step) override;
    std::string freeSpinMusic() const override;
    void hideItemsToTop() override;
    void featureEffectCompleted() override;

    // ---- called by the dragon animations ----
    void startFlight(DragonShow show) override;
    void hideItemsByBlue();
    void shakeMainWidget(int count = 1);

  protected:
    Ref<SlotsSpinItemsWidget> createSpinItemsView() override;
    void addScatterFlow() override;
    void addScatterBonusFlow() override {}
    void prepareToEnterRoom() override {}

    Ref<SlotsAdventureFreeSpinEffectView> createDragonShow(DragonShow show) override;
    Ref<PushedWidget> createDuelPage() override;
    void showFeatureEffect(bool) override {}

  private:
    void playBackgroundAnimation();

    Ref<Node> electricEffect_;  // covers the reels while the blue dragon freezes them
};

}  // namespace slots
