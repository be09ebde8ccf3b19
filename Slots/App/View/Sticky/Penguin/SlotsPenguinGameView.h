#pragma once

#include "Slots/App/View/Base/AnimatedPicture.h"
#include "Slots/App/View/Sticky/SlotsStickyGameView.h"

namespace slots {

// A bay in the ice. Its table rises out of the water when the player comes, and dives for the free spins.
class SlotsPenguinGameView : public SlotsStickyGameView {
  public:
    void showEnterRoomAnimation(const Ref<SlotsFlowEnterRoomAnimation>& step) override;
    void freeSpinCompleted() override;

    Ref<AnimatedPicture> freespinBg;  // the sea, waiting below the screen

  protected:
    void loadBg() override;
    void prepareToEnterRoom() override;
    void startFreeSpinSeries() override;
    void addScatterEffectFlow() override {}  // the dive is the celebration
    void addShowAutoSpinFlow() override {}
};

}  // namespace slots
