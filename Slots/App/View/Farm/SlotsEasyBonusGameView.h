#pragma once

#include "Slots/App/View/Base/SlotsBaseGameView.h"

namespace slots {

// Machine screen of the basic machine type: pay lines, a bonus game and free spins.
class SlotsEasyBonusGameView : public SlotsBaseGameView {
  protected:
    Ref<SlotsSpinItemsWidget> createSpinItemsView() override;
};

}  // namespace slots
