#pragma once

#include "Slots/App/View/Base/SlotsBaseGameView.h"

namespace slots {

class SlotsFiveDragonStateManager;

// Machine screen on which won free spins open four doors. The chosen door changes the temple, its figures and
// the colour of the wild, and sets the multiplier of each win. The background consists of a picture and its
// mirror image.
class SlotsFiveDragonGameView : public SlotsBaseGameView {
  public:
    void spinCompleted(bool isTimeout = false) override;
    void changeFreeSpinBg(bool isFreeSpin) override;

    SlotsFiveDragonStateManager& dragonState() const;
    // Starts the free spins of the player's choice, which the server has accepted.
    void setFreeSpinMode(int mode);

  protected:
    void loadBg() override;
    Ref<SlotsSpinItemsWidget> createSpinItemsView() override;
    void addScatterEffectFlow() override {}  // the doors replace the celebration
    // Changes the right half of the background with its figure.
    virtual void changeRightHalf(bool isFreeSpin);

    Ref<Sprite> bgLeft;  // mirrored

  private:
    void showFreeSpinAllWin();
};

}  // namespace slots
