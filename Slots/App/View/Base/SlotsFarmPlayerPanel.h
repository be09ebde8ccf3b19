#pragma once

#include "Slots/App/View/Public/SlotsPlayerPanel.h"

namespace slots {

// All seats in one column on the left: the right side belongs to the machine's jackpot.
class SlotsFarmPlayerPanel : public SlotsPlayerPanel {
  public:
    using SlotsPlayerPanel::SlotsPlayerPanel;

  protected:
    Ref<SlotsPlayerSprite> createPlayerSprite(const host::OnlineUserModel& user) override;
    void updatePlayersPos() override;
};

}  // namespace slots
