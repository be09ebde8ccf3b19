#pragma once

#include "Slots/App/View/Panda/SlotsPandaGameView.h"

namespace slots {

// Machine screen of the barbecue, whose fire starts during the celebration of the free spins.
class SlotsBBQGameView : public SlotsPandaGameView {
  protected:
    void loadBg() override;
    Ref<SlotsSpinItemsWidget> createSpinItemsView() override;
    void addScatterFlow() override;
};

}  // namespace slots
