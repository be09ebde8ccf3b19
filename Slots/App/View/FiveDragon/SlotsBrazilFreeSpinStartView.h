#pragma once

#include "Slots/App/View/FiveDragon/SlotsFiveDragonFreeSpinStartView.h"

namespace slots {

// Start page of the free spins with four parade floats, of which the player chooses one. The plumes above a
// float accept taps, too.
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
