#pragma once

#include <optional>
#include <string>
#include <vector>

#include "Common/SceneArgs.h"

namespace slots {

class SlotsBaseStateManager;
struct SlotsMachineInfo;

// How the game offers its machines: listed in a lobby (LobbyEdition) or as worlds on a map
// (SlotsThemeGameManager). The machines are the same in both. What they must know of the edition they ask
// here, and nobody else decides by which one runs:
//     edition().leaveMachine(name);
class Edition {
  public:
    virtual ~Edition() = default;

    // ---- halls ----
    // Leaves whatever is on screen for the hall that the arguments name.
    virtual void openHall(const SceneArgs& hall) = 0;
    // Tells the machine on screen to close; its scene then opens the hall, where `machineName` is in view.
    virtual void leaveMachine(const std::string& machineName) const = 0;
    virtual std::string hallMusic() const = 0;
    // The machine that the player's new level has opened; nothing when it opened none.
    virtual const SlotsMachineInfo* machineUnlockedByLevel() const = 0;

    // ---- stakes ----
    virtual Chips getTotalBet(const SlotsBaseStateManager& state) const = 0;
    // Sends the spin of the machine being played.
    virtual void startSpin() = 0;
    // What else the log should tell of a spin that the server has refused.
    virtual void logRefusedSpin() const {}
    // What a high roller plays for on the machine being played, -1 while the player's level has not unlocked
    // it; and the level that does.
    virtual int checkHighRoller() const { return -1; }
    virtual int highRollerLevel() const { return 0; }
    // Least total bet for each jackpot of the machine.
    virtual std::vector<Chips> getSlotsJackpotMinBet(const std::string& machineName) const = 0;
    // What the player finds again at a machine is kept under this name: he plays otherwise in worlds.
    virtual std::string userHabitKey(const std::string& machine) const { return machine; }
    // The bet that is kept, where it is not the machine's own, and what the edition makes of it.
    virtual std::optional<Chips> betToSave() const { return {}; }
    virtual void restoreUserHabit(SlotsBaseStateManager&, Chips /*bet*/) {}

    // ---- what is offered in a machine ----
    // Who cannot pay it is helped, too, however many chips he has.
    virtual Chips getBetMin() const { return 0; }
    // The kind of control, and with it of bars, that a machine gets now.
    virtual std::string controlName() const = 0;
    // The machine's own bar is on the screen, with what only it offers.
    virtual bool showsOwnBar() const { return false; }
    // Gems are given, sold and taken.
    virtual bool hasGems() const = 0;
    // The store is offered when the server has found too few chips for a spin.
    virtual bool offersChipsWhenRefused() const = 0;
    virtual int daysBetweenRatePrompts() const = 0;
};

}  // namespace slots
