#pragma once

#include <string>
#include <vector>

#include "Common/Prelude.h"

namespace slots {

/// What the shared machine code asks of the theme edition, whose bets go by level and not by machine.
class ThemeBets {
  public:
    virtual ~ThemeBets() = default;

    virtual Chips getTotalBet() const = 0;
    /// Sends the spin; `testCode` as in SlotsBaseStateManager::startSpin.
    virtual void startSpin(int multiple, const std::vector<int>& testCode) = 0;
    virtual void restoreUserHabit() = 0;
    virtual void exitSlotsRoom() = 0;
    /// By jackpot level; empty when the machine has no jackpot.
    virtual std::vector<Chips> getSlotsJackpotMinBet(const std::string& machineName) const = 0;
    /// Music of the edition's halls.
    virtual std::string backgroundMusic() const = 0;
};

}  // namespace slots
