#pragma once

#include "Slots/App/View/Sticky/SlotsStickyGameView.h"

namespace slots {

// A night in the desert: the curtain opens, light runs over the reels, and three animals bring their
// jackpots.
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
    void addScatterEffectFlow() override {}  // the lamp's own page tells it
    void addShowAutoSpinFlow() override {}

  private:
    // The table comes closer for a moment, in a flash of its own colours.
    void flash();

    Ref<Sprite> light_;  // over the reels until the entry animation has used it
};

}  // namespace slots
