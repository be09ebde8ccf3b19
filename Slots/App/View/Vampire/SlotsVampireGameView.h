#pragma once

#include "Slots/App/View/TallSymbols/SlotsTallSymbolGameView.h"

namespace slots {

// The manor of the vampires. Free spins last as long as the moon stands over it.
class SlotsVampireGameView : public SlotsTallSymbolGameView {
  public:
    // The pages around the free spins enter the screen.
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

    Ref<Sprite> imgMoon_;  // only while it stands in the sky
    Ref<Sprite> imgMoonLight1_, imgMoonLight2_;
};

}  // namespace slots
