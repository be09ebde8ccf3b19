#pragma once

#include "Slots/App/View/Base/AnimatedPicture.h"
#include "Slots/App/View/Sticky/SlotsStickyGameView.h"

namespace slots {

// Machine screen of an icy bay. The reels rise out of the water when the player enters, and dive for the free
// spins.
class SlotsPenguinGameView : public SlotsStickyGameView {
  public:
    void showEnterRoomAnimation(const Ref<SlotsFlowEnterRoomAnimation>& step) override;
    void freeSpinCompleted() override;

    Ref<AnimatedPicture> freespinBg;  // sea, placed below the screen until free spins begin

  protected:
    void loadBg() override;
    void prepareToEnterRoom() override;
    void startFreeSpinSeries() override;
    void addShowAutoSpinFlow() override {}
};

}  // namespace slots
