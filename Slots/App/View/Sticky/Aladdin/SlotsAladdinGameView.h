#pragma once

#include "Slots/App/View/Sticky/SlotsStickyGameView.h"

namespace slots {

// Machine screen of a night in the desert. When the player enters, the reels flash, and three animals present
// their jackpots.
class SlotsAladdinGameView : public SlotsStickyGameView {
  public:
    void showEnterRoomAnimation(const Ref<SlotsFlowEnterRoomAnimation>& step) override;

  protected:
    void loadBg() override;
    void loadGambleGameBtn() override;
    Ref<SlotsRoomJackpotSprite> createJackpotNode() override;
    void prepareToEnterRoom() override;
    void addStartPageFlow() override;
    void startFreeSpinSeries() override;
    void addShowAutoSpinFlow() override {}

  private:
    // Enlarges the reels for a moment, with a flash in their own colours.
    void flash();
};

}  // namespace slots
