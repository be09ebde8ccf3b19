#pragma once

#include "Slots/App/View/TallSymbols/SlotsTallSymbolGameView.h"

namespace slots {

// Machine screen of the vampires' manor, with a moon in the sky during free spins.
class SlotsVampireGameView : public SlotsTallSymbolGameView {
  public:
    // Start and stop the howls of the free spins.
    void freeSpinStartOpen();
    void freeSpinEndOpen();
    void changeFreeSpinBg(bool isFreeSpin) override;
    void endPlay() override;

  protected:
    void loadUI() override;

  private:
    void showMoonLights(bool isShow);
    void showMoon();
    void hideMoon();

    Ref<Sprite> imgMoon_;  // exists only during free spins
    Ref<Sprite> imgMoonLight1_, imgMoonLight2_;
};

}  // namespace slots
