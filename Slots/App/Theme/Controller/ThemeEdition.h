#pragma once

#include "Slots/App/Edition.h"

namespace slots {

// Machines in themed worlds, where the player's level decides the bets, not the machine. This is what every
// themed game shares; the model of its worlds and bets derives from it.
class ThemeEdition : public Edition {
  public:
    void openHall(const SceneArgs& hall) override;
    void leaveMachine(const std::string& machineName) const override;
    const SlotsMachineInfo* machineOfNewLevel() const override;
    std::string habitsOf(const std::string& machine) const override { return "Theme" + machine; }

    std::string controlName() const override { return "SlotsThemeNormalControl"; }
    bool hasGems() const override { return false; }
    bool offersChipsWhenRefused() const override { return true; }
    int daysBetweenRatePrompts() const override { return 1; }

    // The player's level in the worlds.
    virtual int getCurrentLevel() const = 0;
    // A world replaces the running scene at once, another world included.
    virtual void replaceScene(const std::string& sceneName, const SceneArgs& args) = 0;

  protected:
    // Name of the world's machine at that place, both from 1; "" = there is none.
    virtual std::string machineOfWorld(int worldId, int index) const = 0;
    // Scene of the world that the player came from, at first of world 1.
    virtual std::string getCurrentWorldSceme() const = 0;
};

}  // namespace slots
