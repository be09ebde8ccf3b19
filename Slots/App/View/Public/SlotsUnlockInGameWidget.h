#pragma once

#include "Slots/App/Controller/SlotsMachineInfo.h"
#include "Slots/App/View/Base/PushedWidget.h"

namespace slots {

// Announces a machine that the new level has unlocked. The player goes to the hall or stays.
class SlotsUnlockInGameWidget : public PushedWidget {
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
