#pragma once

#include "Slots/App/View/RoseQueen/SlotsRoseQueenGameView.h"

namespace slots {

// Machine screen of the machines on which three wilds bow before their ruler appears, and whose background
// changes behind a page when free spins have been won.
class SlotsCourtGameView : public SlotsRoseQueenGameView {
  public:
    void changeFreeSpinBg(bool isFreeSpin) override;

  protected:
    void addScatterEffectFlow() override { SlotsBaseGameView::addScatterEffectFlow(); }
    void addQueenEffFlow() override;
    void BeginQueenEff() override;
    void EndQueenEff() override;

    // Returns the page after it has been set up to change the background as soon as the page covers it.
    Ref<PushedWidget> showFreespinBg(const Ref<PushedWidget>& page);
    void hideFreespinBg();
    void setFreeSpinScenery(bool isFreeSpin);

  private:
    void addJapanWildEffectFlow();

    SoundHandle mutedMusic_;  // exists while the ruler's own sound plays
};

}  // namespace slots
