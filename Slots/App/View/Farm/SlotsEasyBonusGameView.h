#pragma once

#include "Slots/App/View/Base/SlotsBaseGameView.h"

namespace slots {

// Machine screen of the base machine type: win lines, a bonus game and free spins.
class SlotsEasyBonusGameView : public SlotsBaseGameView {
  protected:
    Ref<SlotsSpinItemsWidget> createSpinItemsView() override;
};

}  // namespace slots
