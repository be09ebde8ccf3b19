#pragma once

#include "Slots/App/View/Farm/SlotsEasyBonusGameView.h"

namespace slots {

// Machine screen of the jungle, with drummers and a golden ape that dances when it lands.
class SlotsJungleGameView : public SlotsEasyBonusGameView {
  public:
    void onSlotsRoomJoinSucceed(const RoomState& room) override;

  protected:
    Ref<SlotsSpinItemsWidget> createSpinItemsView() override;
};

}  // namespace slots
