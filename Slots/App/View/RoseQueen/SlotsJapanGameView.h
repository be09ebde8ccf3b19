#pragma once

#include "Slots/App/View/RoseQueen/SlotsCourtGameView.h"

namespace slots {

// Under a cherry tree: petals drift over the reels, and burst from them before the ladies' mistress comes.
class SlotsJapanGameView : public SlotsCourtGameView {
  public:
    void showGambleGame() override;

  protected:
    void loadUI() override;
    Ref<SlotsSpinItemsWidget> createSpinItemsView() override;
    Ref<PushedWidget> createFreeSpinSelectView() override;
    Ref<PushedWidget> createScatterEffectWidget() override;
    void addQueenEffFlow() override;
    void stopItemWinEffect() override;

  private:
    void loadGarden();
    void addNormalParticle();
    void addQueenParticleFlow();
    void addQueenParticle();
    void delQueenParticle();

    Ref<Node> queenParticle_;  // the burst, while there is one
};

}  // namespace slots
