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

    // The screen puts on the look of the free spins behind this page, as soon as it is up.
    Ref<PushedWidget> showFreespinBg(const Ref<PushedWidget>& page);
    void hideFreespinBg();
    void setFreeSpinScenery(bool isFreeSpin);

  private:
    void addJapanWildEffectFlow();

    SoundHandle mutedMusic_;  // round the ruler's own piece
};

}  // namespace slots
