#pragma once

#include "Slots/App/Edition.h"

namespace slots {

// Offers the machines in a lobby. Each machine has its own bets and lines.
class LobbyEdition : public Edition {
  public:
    void openHall(const SceneArgs& hall) override;
    void leaveMachine(const std::string& machineName) const override;
    std::string hallMusic() const override;
    const SlotsMachineInfo* machineUnlockedByLevel() const override;

    Chips getTotalBet(const SlotsBaseStateManager& state) const override;
    void startSpin() override;
    int checkHighRoller() const override;
    int highRollerLevel() const override;
    std::vector<Chips> getSlotsJackpotMinBet(const std::string& machineName) const override;

    std::string controlName() const override;
    bool showsOwnBar() const override;
    bool hasGems() const override { return true; }
    bool offersChipsWhenRefused() const override { return false; }
    int daysBetweenRatePrompts() const override { return 3; }
};

}  // namespace slots
