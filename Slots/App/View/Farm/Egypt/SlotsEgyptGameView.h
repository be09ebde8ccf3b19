#pragma once

#include <array>

#include "Slots/App/View/Farm/SlotsEasyBonusGameView.h"

namespace engine {
class Skeleton;
}

namespace slots {

// The pharaoh's tomb: a palace that rises from the desert, falling sand, and a jackpot that the whole room
// plays for.
class SlotsEgyptGameView : public SlotsEasyBonusGameView {
  public:
    void showEnterRoomAnimation(const Ref<SlotsFlowEnterRoomAnimation>& step) override;

    void showSand(bool isShow);

    // The table trembles in its place until it is calmed.
    void shakeTable();
    void stopTableShake();

    // The whole screen comes closer, towards a point at this part of its width, and goes dark.
    void zoomInto(float partOfWidth, double seconds);
    // At once: the page that follows lies on the view, and would be enlarged with it.
    void resetGameView();

  protected:
    void loadTable() override;
    Ref<SlotsSpinItemsWidget> createSpinItemsView() override;
    void addShowAutoSpinFlow() override {}
    void prepareToEnterRoom() override;

  private:
    void loadSand();
    void addSandEffect();
    void restartSand(Skeleton& stream);
    void showPalace();
    void dropSymbols(const Ref<SlotsFlowEnterRoomAnimation>& step);

    std::array<Ref<Skeleton>, 4> sandEffectList_;  // from left to right; nothing without a separator
    Ref<Panel> darkness_;                          // over the screen while it is zoomed
};

}  // namespace slots
