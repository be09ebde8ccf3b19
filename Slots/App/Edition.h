#pragma once

#include <optional>
#include <string>
#include <vector>

#include "Common/SceneArgs.h"

namespace slots {

class SlotsBaseStateManager;
struct SlotsMachineInfo;

// How the game offers its machines: in a lobby (LobbyEdition) or in themed worlds (SlotsThemeGameManager).
// Code that has to behave differently calls a function of this class instead of checking which edition runs:
//     edition().leaveMachine(name);
class Edition {
  public:
    virtual ~Edition() = default;

    // ---- halls ----
    // Replaces the current scene by the hall.
    virtual void openHall(const SceneArgs& hall) = 0;
    // Tells the machine on screen to close. Its scene then opens the hall; the lobby scrolls to
    // `machineName`.
    virtual void leaveMachine(const std::string& machineName) const = 0;
    virtual std::string hallMusic() const = 0;
    // Returns the machine that the player's new level has unlocked, or null.
    virtual const SlotsMachineInfo* machineUnlockedByLevel() const = 0;

    // ---- bets ----
    virtual Chips getTotalBet(const SlotsBaseStateManager& state) const = 0;
    // Sends the spin request of the machine being played.
    virtual void startSpin() = 0;
    // Logs edition-specific details of a failed spin.
    virtual void logRefusedSpin() const {}
    // Returns the multiple for high-roller bets at the machine being played, or -1 if they are not possible.
    virtual int checkHighRoller() const { return -1; }
    // Returns the level that unlocks high-roller bets.
    virtual int highRollerLevel() const { return 0; }
    // Returns the minimum total bet for each jackpot of the machine.
    virtual std::vector<Chips> getSlotsJackpotMinBet(const std::string& machineName) const = 0;
    // Returns the name under which the player's settings of a machine are saved. The lobby and the themed
    // worlds have separate settings.
    virtual std::string userHabitKey(const std::string& machine) const { return machine; }
    // Returns the bet to save with these settings, or nothing to save the machine's own bet.
    virtual std::optional<Chips> betToSave() const { return {}; }
    // Restores the edition's own bet from the saved settings.
    virtual void restoreUserHabit(SlotsBaseStateManager&, Chips /*bet*/) {}

    // ---- offers inside a machine ----
    // Players with fewer chips than this can get a bankrupt bonus, even if they have more than the host's
    // limit for it.
    virtual Chips getBetMin() const { return 0; }
    // Returns the class name of the machine screen's `SlotsControl`, which also creates the top and the
    // bottom bar.
    virtual std::string controlName() const = 0;
    // Whether machines that have a bottom bar of their own, with special functions, show it.
    virtual bool showsOwnBar() const { return false; }
    // Whether the game's pages show and accept gems.
    virtual bool hasGems() const = 0;
    // Whether a page offers chips when the server refuses a spin because the player has too few.
    virtual bool offersChipsWhenRefused() const = 0;
    virtual int daysBetweenRatePrompts() const = 0;
};

}  // namespace slots
