#pragma once

#include "Slots/App/View/Base/SlotsBaseGameView.h"

namespace slots {

class SlotsFiveDragonStateManager;

// Machine screen on which the player chooses the free spins by opening one of four doors. The door determines
// the colour of the wild and the possible multipliers of each win. The background consists of a picture and
// its mirror image.
class SlotsFiveDragonGameView : public SlotsBaseGameView {
  public:
    void spinCompleted(bool isTimeout = false) override;
    void changeFreeSpinBg(bool isFreeSpin) override;

    SlotsFiveDragonStateManager& dragonState() const;
    // Sets the free spins that the player has chosen, and shows their look. Called when the server has
    // accepted the choice.
    void setFreeSpinMode(int mode);

  protected:
    void loadBg() override;
    Ref<SlotsSpinItemsWidget> createSpinItemsView() override;
    // Changes the right half of the background for free spins, and back.
    virtual void changeRightHalf(bool isFreeSpin);

    Ref<Sprite> bgLeft;  // mirror image of the background, on the left half

  private:
    void showFreeSpinAllWin();
};

}  // namespace slots
