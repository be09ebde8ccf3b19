#pragma once

#include <memory>

#include "base/Registry.h"
#include "server/machine/Machine.h"
#include "server/machine/Spin.h"

namespace server {

// How far a player's own prize on one machine has come.
struct PrizeState {
    int progress = 0;     // "jp": percent of a crop, pieces of a map
    int kind = 0;         // "jt"
    Chips totalBets = 0;  // chips staked while it grew
};

// Something that grows with a player's paid spins on one machine until he claims it. The machine file
// names it: "personalPrize": "crop". Kinds enter themselves like machine types (MachineRules.h).
class PersonalPrize {
  public:
    virtual ~PersonalPrize() = default;

    // Takes what only this kind knows from the machine file. Throws what is wrong with it.
    virtual void read(const MachineJson& file) = 0;

    virtual int maxProgress() const = 0;  // progress at which nothing more is added
    virtual int kindCount() const { return 1; }

    // A paid spin has been played; not called when the prize is complete.
    virtual void addProgress(const Machine& machine, const Bet& bet, const Spin& spin,
                             PrizeState& state) const = 0;

    // What it would pay now; 0 = there is nothing to claim yet.
    virtual Chips payout(const PrizeState& state) const = 0;
};

struct PersonalPrizes : base::Registry<PersonalPrizes, std::unique_ptr<PersonalPrize>()> {};

}  // namespace server
