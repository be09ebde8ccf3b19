#pragma once

#include "Slots/App/View/Farm/SlotsEasyBonusGameView.h"

namespace slots {

// A ship of little visitors beams the reels in, and takes them along to the stars for the free spins.
class SlotsEtGameView : public SlotsEasyBonusGameView {
  public:
    void showEnterRoomAnimation(const Ref<SlotsFlowEnterRoomAnimation>& step) override;
    void changeFreeSpinBg(bool isFreeSpin) override;
    void showGambleGame() override;
    void onLeaveGambleGame() override;

    // The ship comes in place of the reels, behind the page that opens the free spins.
    void showUFO();
    // The page has gone: only the ship is left.
    void hideUFOLight();

  protected:
    void loadBg() override;
    Ref<SlotsSpinItemsWidget> createSpinItemsView() override;
    Ref<PlayerPanel> createPlayerPanel() override;
    void addScatterEffectFlow() override {}
    void prepareToEnterRoom() override;

  private:
    void finishEntry(const Ref<SlotsFlowEnterRoomAnimation>& step);
    Ref<Skeleton> showTableLayer();  // the beam that does
    void flashBackground();
    void unfoldTable();

    // The flight to the stars, in its order.
    void flyToStars();
    void startFlight();
    void showStars();
    void sendUFOAway();
    void endFlight();

    Ref<Sprite> imgUFO_, imgUFOLight_;  // only between start page and first free spin
    Ref<Node> flight_;                  // has its timers
};

}  // namespace slots
