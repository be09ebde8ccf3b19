#pragma once

#include "Slots/App/View/Base/SlotsBaseGameView.h"

namespace slots {

class SlotsStickySpinItemsWidget;

// Machine screen of the machines whose wilds are sticky in free spins.
class SlotsStickyGameView : public SlotsBaseGameView {
  public:
    void spinCompleted(bool isTimeout) override;
    void freeSpinCompleted() override;

  protected:
    void loadUI() override;
    Ref<SlotsSpinItemsWidget> createSpinItemsView() override;
    void startFreeSpinSeries() override;

    SlotsStickySpinItemsWidget& reels() const;

  private:
    void addEdgeParticles();
};

}  // namespace slots
