#pragma once

#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "Slots/App/View/Camille/SlotsCamilleColumnTitles.h"

namespace slots {

class SlotsCamilleSpinItemsWidget;

// Before each series of free spins the player places a wild, which stays on its cell through the series. A
// win there may bring eight letters, of which one multiplies it. Free spins won in free spins make the series
// longer, and bring a further one with a new wild after it; the server counts by the same rules.
class SlotsCamilleGameView : public SlotsBaseGameView {
  public:
    void spinCompleted(bool isTimeout) override;

    void freeSpinCompleted() override;
    void changeFreeSpinBg(bool isFreeSpin) override;

    // Where the frame stands in free spins, and its titles: the placement page shows the same.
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
    // The page with the eight letters; `onPicked` runs when it has been played.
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
    Point framePosition_;              // outside free spins
    int retriggerFreeSpinNumber_ = 0;  // free spins of each further series: what the latest retrigger has won
};

}  // namespace slots
