#pragma once

#include "Slots/App/View/Public/SlotsPlayerPanel.h"

namespace slots {

// All seats on one side of the reels: on the other the panel of the free spins comes out.
class SlotsKittenPlayerPanel : public SlotsPlayerPanel {
  public:
    using SlotsPlayerPanel::SlotsPlayerPanel;

  protected:
    void updatePlayersPos() override;
};

}  // namespace slots
