#pragma once

#include <vector>

#include "Slots/App/View/Base/SlotsBaseFreeSpinStartWidget.h"

namespace slots {

class SlotsFreeSpinChoiceRequest;
class SlotsTownGameView;

// Start page with five dishes. The chosen dish determines the number of free spins and the multiplier of the
// wilds.
class SlotsTownFreeSpinStartView : public SlotsBaseFreeSpinStartWidget {
  public:
    explicit SlotsTownFreeSpinStartView(SlotsTownGameView& view);

  protected:
    void loadUI() override;
    void onExit() override;

  private:
    void addTexts();
    void addDishes();
    void foodSelected(int dish);
    void finishChoice();
    void showReelBackground(bool isShown);
    Ref<Node> displayAnimation(int animation, Node& area) const;

    SlotsTownGameView& view_;
    Ref<SlotsFreeSpinChoiceRequest> choice_;
    Ref<Node> background_, desk_, cook_;
    std::vector<Ref<Node>> dishes_;
    int selected_ = 0;  // counted from 1; 0 for none
    bool isFinished_ = false;
};

}  // namespace slots
