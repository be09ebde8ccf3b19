#pragma once

#include "Slots/App/View/Adventure/SlotsAdventureGameView.h"
#include "Slots/App/View/Base/AnimatedPicture.h"

namespace slots {

class SlotsJuicyBurgerSpinItemsWidget;

// The dragons' machine as a diner: the hot cook grills what lies on the reels, the cold one has his arm bring
// a frozen table. Nobody collects a map here, and the table stays where it is.
class SlotsJuicyBurgerGameView : public SlotsAdventureGameView {
  public:
    void initRoomInfo() override;
    void receiveResult() override;
    void showEnterRoomAnimation(const Ref<SlotsFlowEnterRoomAnimation>& step) override;

    // ---- called by the cold cook's arm ----
    void shackTable();
    // The old table goes up, the frozen one comes after it.
    void hideAndMoveItemsToTop();

  protected:
    void loadExtras() override;
    Ref<SlotsSpinItemsWidget> createSpinItemsView() override;
    void prepareToEnterRoom() override {}
    Ref<SlotsAdventureFreeSpinEffectView> createDragonShow(DragonShow show) override;
    void showFeatureEffect(bool) override {}

  private:
    SlotsJuicyBurgerSpinItemsWidget& burgerReels() const;
    void tableMoveCompleted();

    Ref<AnimatedPicture> leftEdge_;
    Ref<Sprite> nextTable_;  // while it comes
};

}  // namespace slots
