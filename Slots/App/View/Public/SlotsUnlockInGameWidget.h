#pragma once

#include <string>

#include "Common/BaseGameView.h"

namespace slots {

struct SlotsMachineInfo;

/// The new level has opened a machine: leads to it, or lets the player go on here.
class SlotsUnlockInGameWidget : public BaseGameView {
  public:
    explicit SlotsUnlockInGameWidget(const SlotsMachineInfo& machine);
    void onExit() override;

  protected:
    void loadUI() override;

  private:
    void addMachinePicture(Node& background);
    void addButtons(Node& background);
    void onPlayClick();

    const std::string machineName_;
    const std::string iconPath_;
};

}  // namespace slots
