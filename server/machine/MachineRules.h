#pragma once

#include <memory>
#include <string>
#include <vector>

#include "base/Registry.h"
#include "server/Random.h"
#include "server/machine/Machine.h"
#include "server/machine/Spin.h"

namespace server {

// Input for playing one spin.
struct SpinContext {
    const Machine& machine;
    const Bet& bet;
    FreeSpinSeries& series;  // open only during free spins
    Random& random;
    const ForcedOutcome* forced = nullptr;
};

// Pending free spins as the response "playslots" describes them.
struct PendingFreeSpins {
    int freeSpins = 0;
    int featureMode = 0;             // field "fm"
    std::vector<int> featureStrips;  // field "fsl"
};

// Rules of one machine type: how its spins are drawn and paid, and how its free spins go on.
//
// A new type is one class in its own .cpp in this folder; no other file changes:
//
//     class DragonRules : public MachineRules { ... };
//     const bool registered = MachineTypes::all().add<DragonRules>(10);
//
// Each machine has its own object, which stores what `read` took from the machine file and is constant
// afterwards. State that lasts through a free-spin series is in `FreeSpinSeries::memory`. Only `spin` must be
// overridden; Reels.h has the functions that most types use:
//
//     drawGrid(context, spin.reels);           // or drawStops if the client shows strips
//     spin.freeSpins = ...;                    // updateSeries adds them to the series
//     addLineWins(context, spin.reels, spin);  // or with a changed copy of the grid, for extra wilds
//     multiplyWins(3, spin);
//
// `machinecheck` then simulates some million spins with these functions and reports values out of range.
class MachineRules {
  public:
    virtual ~MachineRules() = default;

    // Reads the settings of this type from the machine file. Throws if they can't be read.
    virtual void read(const MachineJson& /*machineFile*/) {}

    // Checks the machine against the rules of its type and returns "" or the error. Grid, strips and pay
    // table have been checked before. Types without pay lines do not call this implementation.
    virtual std::string check(const Machine& machine) const;

    // Returns how many line bets a spin costs for `lines` ("l" of the spin command: lines, or what the type
    // sells instead). 0 = not offered.
    virtual int credits(const Machine& machine, int lines) const;

    // Whether the client shows the strips: then `Spin::reels` has one stop per reel, and the client gets the
    // strips when it enters the room.
    virtual bool usesReelStops() const { return false; }

    virtual void spin(const SpinContext& context, Spin& spin) const = 0;

    // Adds won free spins to the series. Called after the spin that opens a series and after each of its free
    // spins, whether these have won more free spins or not.
    virtual void updateSeries(const Spin& spin, FreeSpinSeries& series) const {
        series.left += spin.freeSpins;
    }

    // Returns the options that the player can choose from while `FreeSpinSeries::canChoose`, which
    // `updateSeries` and `resumeSeries` set: numbers for the command "betfreegame", or grid cells for the
    // command "setwild". Empty if the type offers no choice.
    virtual std::vector<int> choices(const Machine&, const FreeSpinSeries&) const { return {}; }
    virtual void choose(const Machine&, int /*choice*/, FreeSpinSeries&) const {}
    // Returns the choice that a returning player keeps, numbered from 1 as in the client; 0 = none.
    virtual int choiceNumber(const FreeSpinSeries&) const { return 0; }

    // Prepares pending free spins for a player who returns to the machine, and describes them for the client.
    virtual PendingFreeSpins resumeSeries(const Machine& machine, FreeSpinSeries& series,
                                          Random& random) const;

    // Whether the spin shows the feature of this type, for the forced outcome "feature".
    virtual bool isFeatureSpin(const Spin& spin) const {
        return spin.freeSpins > 0 || !spin.featureStrips.empty();
    }

    // Whether a series of this type can have this memory; saved games may be edited. Types that use
    // `FreeSpinSeries::memory` override it.
    virtual bool isValidMemory(const Machine&, const std::vector<int>& memory) const {
        return memory.empty();
    }
};

struct MachineTypes : base::Registry<MachineTypes, std::unique_ptr<MachineRules>(), int> {};

}  // namespace server
