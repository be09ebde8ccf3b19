#pragma once

#include "Slots/App/View/Panda/SlotsPandaGameView.h"

namespace slots {

// Machine screen of the playroom, whose symbols are toys on a table. For won free spins, the table shakes
// until the toys fly off it.
class SlotsAndyroomGameView : public SlotsPandaGameView {
  public:
    void hopTable();
    void shakeTable();
    void resetTable();
    void ElementFalling();

  protected:
    Ref<SlotsSpinItemsWidget> createSpinItemsView() override;
    Ref<PushedWidget> createScatterEffectWidget() override;
};

}  // namespace slots
