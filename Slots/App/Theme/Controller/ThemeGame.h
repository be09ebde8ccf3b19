#pragma once

#include <string>
#include <vector>

#include "Common/Registry.h"

namespace slots {

// What the shared machine code asks of the theme edition, where bets go by level and not by machine.
class ThemeGame {
  public:
    virtual ~ThemeGame() = default;
    virtual void init() {}

    virtual void openWorld(int worldId) = 0;
    // From a machine to a world scene; "" = the one that the player came from.
    virtual void backToWorld(const std::string& sceneName) = 0;
    // Music of the edition's halls.
    virtual std::string backgroundMusic() const = 0;

    // The player's level in the worlds.
    virtual int getCurrentLevel() const { return 1; }
    // Name of the world's machine at that place, both from 1; "" = there is none.
    virtual std::string machineOfWorld(int /*worldId*/, int /*index*/) const { return {}; }

    virtual Chips getTotalBet() const = 0;
    // Sends the spin; arguments as in SlotsBaseStateManager::startSpin.
    virtual void startSpin(int multiple, const std::vector<int>& testCode) = 0;
    virtual void restoreUserHabit() = 0;
    virtual void exitSlotsRoom() = 0;
    // By jackpot level; empty when the machine has no jackpot.
    virtual std::vector<Chips> getSlotsJackpotMinBet(const std::string& machineName) const = 0;
};

// Holds one class, "SlotsThemeGameManager": the shared code does not know the theme edition's files.
struct ThemeGames : Registry<ThemeGames, Ref<ThemeGame>()> {};

}  // namespace slots
