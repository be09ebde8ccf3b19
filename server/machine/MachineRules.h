#pragma once

#include "server/Random.h"
#include "server/machine/Spin.h"

namespace server {

// How one type of machine plays. Rules keep nothing of their own: what lasts through a series
// lies in `Series::feature`.
class MachineRules {
  public:
    virtual ~MachineRules() = default;

    // Plays one spin into `spin`. The series is open during its free spins only.
    virtual void spin(const Machine& machine, const Stake& stake, Series& series, Random& random,
                      const Forced* forced, Spin& spin) const = 0;

    // What in a machine file goes against this type's rules; "" = nothing.
    virtual std::string check(const Machine&) const { return {}; }

    // Books free spins that a spin has won, in a new series or the running one.
    virtual void grantFreeSpins(const Spin& spin, Series& series) const { series.left += spin.freeSpins; }

    // Whether free spins begin with a choice of the player.
    virtual bool offersChoice() const { return false; }

    // "betfreegame": sets the spins of the series by the player's choice. False = no such choice.
    virtual bool chooseFreeSpins(const Machine&, std::int64_t /*choice*/, Series&) const { return false; }

    // "setwild": the player puts a wild on a cell for the series. False = not here.
    virtual bool placeWild(const Machine&, std::int64_t /*cell*/, Series&) const { return false; }

    // The player comes back to a machine with free spins left.
    virtual void reenter(const Machine&, Series&, Random&) const {}
};

// Rules of a machine type; null while the type can't be played yet.
const MachineRules* rulesOfType(int type);

}  // namespace server
