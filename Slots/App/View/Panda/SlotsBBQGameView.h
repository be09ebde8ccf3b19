#pragma once

#include "Slots/App/View/Panda/SlotsPandaGameView.h"

namespace slots {

// The fire is lit while the free spins are still being celebrated.
class SlotsBBQGameView : public SlotsPandaGameView {
  protected:
    void loadBg() override;
    Ref<SlotsSpinItemsWidget> createSpinItemsView() override;
    void addScatterFlow() override;
};

}  // namespace slots
