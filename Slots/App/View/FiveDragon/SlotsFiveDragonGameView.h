#pragma once

#include "Slots/App/View/Base/SlotsBaseGameView.h"

namespace slots {

class SlotsFiveDragonStateManager;

// Won free spins open four doors; behind the chosen one the temple has another look, its guard is the host,
// the wild wears its colour, and each win is multiplied. The scenery is one picture and its mirror image.
class SlotsFiveDragonGameView : public SlotsBaseGameView {
  public:
    void spinCompleted(bool isTimeout = false) override;
    void changeFreeSpinBg(bool isFreeSpin) override;

    SlotsFiveDragonStateManager& dragonState() const;
    // The server has accepted the choice of the player.
    void setFreeSpinMode(int mode);

  protected:
    void loadBg() override;
    Ref<SlotsSpinItemsWidget> createSpinItemsView() override;
    void addScatterEffectFlow() override {}  // the doors are celebration enough
    // The right half, with who lives there.
    virtual void changeRightHalf(bool isFreeSpin);

    Ref<Sprite> bgLeft;  // mirrored

  private:
    void showFreeSpinAllWin();
};

}  // namespace slots
