#pragma once

#include "Slots/App/View/Adventure/SlotsAdventureGameView.h"
#include "Slots/App/View/Base/AnimatedPicture.h"

namespace slots {

class SlotsJuicyBurgerSpinItemsWidget;

// Machine screen of a diner, a variant of the machines with two dragons. Two cooks take their place: one
// grills the symbols, the other replaces the frame of the reels by a frozen one. There is no treasure map.
class SlotsJuicyBurgerGameView : public SlotsAdventureGameView {
  public:
    void initRoomInfo() override;
    void receiveResult() override;
    void showEnterRoomAnimation(const Ref<SlotsFlowEnterRoomAnimation>& step) override;

    // ---- called by the animation of the cold cook ----
    void shakeTable();
    // Moves the old frame of the reels up and out, followed by the frozen one.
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

    Ref<Sprite> nextTable_;  // frame of the reels that is moving in, otherwise null
};

}  // namespace slots
