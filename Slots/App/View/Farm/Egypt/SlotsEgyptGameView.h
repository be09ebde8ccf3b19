#pragma once

#include <array>

#include "Slots/App/View/Farm/SlotsEasyBonusGameView.h"

namespace engine {
class Skeleton;
}

namespace slots {

// Machine screen of the pharaoh's tomb: a palace that rises from the desert, falling sand, and a jackpot
// shared by all players in the room.
class SlotsEgyptGameView : public SlotsEasyBonusGameView {
  public:
    void showEnterRoomAnimation(const Ref<SlotsFlowEnterRoomAnimation>& step) override;

    void showSand(bool isShow);

    // Shakes the reels until stopTableShake is called.
    void shakeTable();
    void stopTableShake();

    // Zooms the whole screen towards a point at `partOfWidth` of its width, and fades to black.
    void zoomInto(float partOfWidth, double seconds);
    // Ends the zoom at once, because the next page is a child of the view and would be enlarged too.
    void resetGameView();

  protected:
    void loadTable() override;
    void addShowAutoSpinFlow() override {}
    void prepareToEnterRoom() override;

  private:
    void loadSand();
    void addSandEffect();
    void restartSand(Skeleton& stream);
    void showPalace();
    void dropSymbols(const Ref<SlotsFlowEnterRoomAnimation>& step);

    std::array<Ref<Skeleton>, 4> sandEffectList_;  // between the reels, from left to right
    Ref<Panel> darkness_;                          // covers the screen during the zoom
};

}  // namespace slots
