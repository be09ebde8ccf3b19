#pragma once

#include "Slots/App/View/RoseQueen/SlotsRoseQueenGameView.h"

namespace slots {

// Machines on which the three wilds bow before their ruler appears, and whose scenery changes behind a page
// when free spins have been won.
class SlotsCourtGameView : public SlotsRoseQueenGameView {
  public:
    void changeFreeSpinBg(bool isFreeSpin) override;

  protected:
    void addScatterEffectFlow() override { SlotsBaseGameView::addScatterEffectFlow(); }
    void addQueenEffFlow() override;
    void BeginQueenEff() override;
    void EndQueenEff() override;

    // The pictures that the machine has for free spins, when the page before them is up.
    void showFreespinBg();
    void dressScreen(bool isFreeSpin);

  private:
    void addJapanWildEffectFlow();
};

}  // namespace slots
