#pragma once

#include "Slots/App/View/Public/SlotsPlayerPanel.h"

namespace slots {

// Seats in one column on the left, for machines that use the space on the right.
class SlotsFarmPlayerPanel : public SlotsPlayerPanel {
  public:
    using SlotsPlayerPanel::SlotsPlayerPanel;

  protected:
    Ref<SlotsPlayerSprite> createPlayerSprite(const host::OnlineUserModel& user) override;
    void updatePlayersPos() override;
};

}  // namespace slots
