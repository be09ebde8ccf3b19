#pragma once

#include "Slots/App/View/RoseQueen/SlotsCourtGameView.h"

namespace slots {

// Machine screen under a cherry tree. Petals drift over the reels. When all cells are wild, a shower of
// petals falls before a lady appears.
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

    Ref<Node> queenParticle_;  // shower of petals
};

}  // namespace slots
