#pragma once

#include "Slots/App/View/Farm/SlotsEasyBonusGameView.h"

namespace slots {

// Machine screen of the spaceship. It beams the reels in, and carries them to the stars for the free spins.
class SlotsEtGameView : public SlotsEasyBonusGameView {
  public:
    void showEnterRoomAnimation(const Ref<SlotsFlowEnterRoomAnimation>& step) override;
    void changeFreeSpinBg(bool isFreeSpin) override;
    void showGambleGame() override;
    void onLeaveGambleGame() override;

    // Replaces the reels with the spaceship, behind the start page of the free spins.
    void showUFO();
    // Removes the light of the spaceship when the start page closes.
    void hideUFOLight();

  protected:
    void loadBg() override;
    Ref<SlotsSpinItemsWidget> createSpinItemsView() override;
    Ref<PlayerPanel> createPlayerPanel() override;
    void prepareToEnterRoom() override;

  private:
    void finishEntry(const Ref<SlotsFlowEnterRoomAnimation>& step);
    Ref<Skeleton> showTableLayer();  // returns the beam of light that brings the reels
    void flashBackground();
    void unfoldTable();

    // Steps of the flight to the stars, in order. endFlight() ends it early.
    void flyToStars();
    void startFlight();
    void showStars();
    void sendUFOAway();
    void endFlight();

    Ref<Sprite> imgUFO_, imgUFOLight_;  // only between start page and first free spin
    Ref<Node> flight_;                  // owns the timers of the flight
};

}  // namespace slots
