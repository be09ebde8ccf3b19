#pragma once

#include "Slots/App/View/RoseQueen/SlotsRoseQueenGameView.h"

namespace slots {

// Machine screen of variants of SlotsRoseQueenGameView: when all cells are wild, the wilds bob up and down
// before a large figure appears. When free spins have been won, the background changes behind a page.
class SlotsCourtGameView : public SlotsRoseQueenGameView {
  public:
    void changeFreeSpinBg(bool isFreeSpin) override;

  protected:
    void addQueenEffFlow() override;
    void BeginQueenEff() override;
    void EndQueenEff() override;

    // Makes the page change the background two seconds after it has opened. Returns the page.
    Ref<PushedWidget> showFreespinBg(const Ref<PushedWidget>& page);
    void hideFreespinBg();
    void setFreeSpinScenery(bool isFreeSpin);

  private:
    void addJapanWildEffectFlow();

    SoundHandle mutedMusic_;  // silence while the sound of the large figure plays
};

}  // namespace slots
