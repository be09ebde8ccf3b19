#pragma once

#include <vector>

#include "Slots/App/View/Base/SlotsBaseFreeSpinStartWidget.h"

namespace slots {

class SlotsFreeSpinChoiceRequest;
class SlotsTownGameView;

// Five dishes on the table. The one that the player eats says how many free spins he has, and by how much
// wilds multiply.
class SlotsTownFreeSpinStartView : public SlotsBaseFreeSpinStartWidget {
  public:
    explicit SlotsTownFreeSpinStartView(SlotsTownGameView& view);

  protected:
    void loadUI() override;

  private:
    void addTexts();
    void addDishes();
    void foodSelected(int dish);
    void finishChoice();
    Ref<Node> displayAnimation(int animation, Node& place) const;

    SlotsTownGameView& view_;
    Ref<SlotsFreeSpinChoiceRequest> choice_;
    Ref<Node> background_, desk_, cook_;
    std::vector<Ref<Node>> dishes_;
    int selected_ = 0;  // from 1; 0 = none yet
    bool isFinished_ = false;
};

}  // namespace slots
