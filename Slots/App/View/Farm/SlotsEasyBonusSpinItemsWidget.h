#pragma once

#include "Slots/App/View/Base/SlotsSpinItemsWidget.h"

namespace slots {

// Scatters lie on the three middle reels: with two of them there, the fourth reel turns nervously.
class SlotsEasyBonusSpinItemsWidget : public SlotsSpinItemsWidget {
  public:
    using SlotsSpinItemsWidget::SlotsSpinItemsWidget;
    void showScatterAnimation() override;
    void showBonusAnimation() override;

  protected:
    void checkNervousSpin(int column) override;
    // Light turns behind these symbols for a while, and what has won nothing grows dark.
    void batheInLight(int itemId, double seconds);
    // The machine's feast for won free spins, in the window of the reels, which it covers after a while.
    void showFeast(double coversAfter);

  private:
    void addRays(Cell cell, double seconds);
};

}  // namespace slots
