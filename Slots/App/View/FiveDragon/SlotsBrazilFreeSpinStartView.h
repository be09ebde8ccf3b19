#pragma once

#include "Slots/App/View/FiveDragon/SlotsFiveDragonFreeSpinStartView.h"

namespace slots {

// Start page of the free spins with four curtains, of which the player opens one. They also accept taps
// beside them.
class SlotsBrazilFreeSpinStartView : public SlotsFiveDragonFreeSpinStartView {
  public:
    using SlotsFiveDragonFreeSpinStartView::SlotsFiveDragonFreeSpinStartView;

  protected:
    void loadUI() override;
    void prepareDoor(int number) override;
    void setDoorsEnabled(bool isEnabled) override;
    void startAnimation() override;

  private:
    Ref<Node> secondHitArea(int number) const;
};

}  // namespace slots
