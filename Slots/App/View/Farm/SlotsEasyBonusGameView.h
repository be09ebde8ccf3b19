#pragma once

#include "Slots/App/View/Base/SlotsBaseGameView.h"

namespace slots {

// The base machine type: lines, a bonus game and free spins, nothing more.
class SlotsEasyBonusGameView : public SlotsBaseGameView {
  protected:
    Ref<SlotsSpinItemsWidget> createSpinItemsView() override;
};

}  // namespace slots
