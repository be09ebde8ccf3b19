#pragma once

#include "Slots/App/View/RoseQueen/SlotsCourtGameView.h"

namespace slots {

// Machine screen under a cherry tree. Petals drift over the reels, and burst from them before the ruler of
// the ladies appears.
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

    Ref<Node> queenParticle_;  // burst of petals, while it lasts
};

}  // namespace slots
