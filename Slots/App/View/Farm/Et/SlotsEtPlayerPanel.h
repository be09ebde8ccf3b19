#pragma once

#include "Slots/App/View/Public/SlotsPlayerPanel.h"

namespace slots {

// Shows the other players of the spaceship machine in small ships that hover on both sides of the reels.
class SlotsEtPlayerPanel : public SlotsPlayerPanel {
  public:
    using SlotsPlayerPanel::SlotsPlayerPanel;

  protected:
    Ref<SlotsPlayerSprite> createPlayerSprite(const host::OnlineUserModel& user) override;
};

}  // namespace slots
