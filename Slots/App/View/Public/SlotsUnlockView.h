#pragma once

#include <string>

#include "Common/BaseGameView.h"
#include "engine/graphics/ScopedSpriteSheet.h"

namespace slots {

// Offers to unlock a machine above the player's level for gems. Closes when the server has unlocked it.
class SlotsUnlockView : public BaseGameView {
  public:
    explicit SlotsUnlockView(std::string machineName) : machineName_(std::move(machineName)) {}

  protected:
    void loadUI() override;

  private:
    void addButtons(Node& dialog);
    void addDescription(Node& panel, int row, const std::string& line);
    void onUnlockClick();
    void onUnlockComplete(Id machineId);

    const std::string machineName_;
    Id machineId_ = 0;
    Chips gems_ = 0;  // the price
    ScopedSpriteSheet sheet_;
};

}  // namespace slots
