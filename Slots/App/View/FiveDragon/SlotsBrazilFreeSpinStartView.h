#pragma once

#include "Slots/App/View/FiveDragon/SlotsFiveDragonFreeSpinStartView.h"

namespace slots {

// The parade waits behind four curtains, and a tap near one is enough.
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
