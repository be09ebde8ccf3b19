#pragma once

#include "Common/BaseGameView.h"
#include "Slots/App/Controller/SlotsMachineInfo.h"

namespace slots {

// The new level has opened a machine: leads to it, or lets the player go on here.
class SlotsUnlockInGameWidget : public BaseGameView {
  public:
    explicit SlotsUnlockInGameWidget(SlotsMachineInfo machine) : machineInfo_(std::move(machine)) {}

  protected:
    void loadUI() override;

  private:
    void addMachinePicture(Node& background);
    void addButtons(Node& background);
    void onPlayClick();

    const SlotsMachineInfo machineInfo_;
};

}  // namespace slots
