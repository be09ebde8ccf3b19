#pragma once

#include "Slots/App/View/Farm/SlotsEasyBonusGameView.h"

namespace slots {

// The clearing of the drummers, where the golden ape dances as it lands.
class SlotsJungleGameView : public SlotsEasyBonusGameView {
  public:
    void onSlotsRoomJoindSucceed(const RoomState& room) override;

  protected:
    Ref<SlotsSpinItemsWidget> createSpinItemsView() override;
};

}  // namespace slots
