#pragma once

#include <memory>

#include "base/Registry.h"
#include "server/machine/Machine.h"
#include "server/machine/Spin.h"

namespace server {

// Progress of the player's own prize at one machine: the farm's crop, or the treasure map.
struct PrizeState {
    int progress = 0;     // field "jp": percent of a crop, pieces of a map
    int kind = 0;         // field "jt": index of the kind
    Chips totalBets = 0;  // of the spins in which a crop has grown
};

// A prize that grows with the player's paid spins at one machine. The machine file names its kind as
// "personalPrize". Kinds register themselves like machine types (MachineRules.h).
class PersonalPrize {
  public:
    virtual ~PersonalPrize() = default;

    // Reads the settings of this kind from the machine file. Throws if they are invalid.
    virtual void read(const MachineJson& file) = 0;

    virtual int maxProgress() const = 0;  // progress of a complete prize
    virtual int kindCount() const { return 1; }

    // Called after each paid spin in normal play, until the prize is complete.
    virtual void addProgress(const Machine& machine, const Bet& bet, const Spin& spin,
                             PrizeState& state) const = 0;

    // Returns what the prize would pay now, 0 = nothing to claim yet.
    virtual Chips payout(const PrizeState& state) const = 0;
};

struct PersonalPrizes : base::Registry<PersonalPrizes, std::unique_ptr<PersonalPrize>()> {};

}  // namespace server
