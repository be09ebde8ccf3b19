#pragma once

#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "Slots/App/View/Camille/SlotsCamilleColumnTitles.h"

namespace slots {

class SlotsCamilleSpinItemsWidget;

// Machine screen on which the player places a wild before each series of free spins. The wild stays on its
// cell throughout the series. A winning free spin may open a page with eight letters, of which one multiplies
// the win. Free spins won during free spins extend the series and add a further series with a new wild; the
// server counts by the same rules.
class SlotsCamilleGameView : public SlotsBaseGameView {
  public:
    void spinCompleted(bool isTimeout) override;

    void freeSpinCompleted() override;
    void changeFreeSpinBg(bool isFreeSpin) override;

    // Return the position of the reels' frame in free spins, and that of the titles on it. The start page, on
    // which the player places the wild, uses them too.
    Point freeSpinFramePosition() const;
    virtual SlotsCamilleFrame freeSpinFrame() const { return {}; }

    // Shows the title of the placed wild's reel.
    void setBonusMultiple(int column) { titles_.setFeatureTitle(column); }
    SlotsCamilleSpinItemsWidget& reels() const;

  protected:
    void loadBg() override;
    Ref<SlotsSpinItemsWidget> createSpinItemsView() override;
    void addScatterFlow() override;
    void stopItemWinEffect() override;
    void addStartPageFlow() override;
    // Creates the page with the eight letters. `onPicked` runs when a letter has been chosen and shown.
    virtual Ref<Node> createLetterPage(std::vector<int> values, std::function<void()> onPicked);

  private:
    void changeBg(bool isFreeSpin);
    void addLetterFlow();
    void addFeatureWildFlow();
    void showBonusSelectView();
    void countRetrigger(int freeSpins);
    void showRetriggerView();
    void startNextSeries();
    void cleanWild();

    SlotsCamilleColumnTitles titles_;
    Point framePosition_;              // position of the reels' frame outside free spins
    int retriggerFreeSpinNumber_ = 0;  // length of each further free-spin series, as won last
};

}  // namespace slots
