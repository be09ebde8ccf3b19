#pragma once

#include <memory>
#include <string>
#include <vector>

#include "base/Registry.h"
#include "server/Random.h"
#include "server/machine/Machine.h"
#include "server/machine/Spin.h"

namespace server {

// One spin to be played.
struct SpinContext {
    const Machine& machine;
    const Bet& bet;
    FreeSpinSeries& series;  // open during its free spins only
    Random& random;
    const ForcedOutcome* forced = nullptr;
};

// What "playslots" tells of the free spins that wait for the player.
struct PendingFreeSpins {
    int freeSpins = 0;
    int featureMode = 0;             // fm
    std::vector<int> featureStrips;  // fsl
};

// How one type of machine plays: everything in which the server treats machines differently.
//
// A new type is one class in a .cpp of its own in this folder; nothing else is touched:
//
//     class DragonRules : public MachineRules { ... };
//     const bool entered = MachineTypes::all().add<DragonRules>(10);
//
// Every machine has an object of its own, which keeps what `read` took from the machine file and
// never changes after that. What lasts through a series lies in `Series::memory`. `spin` is all
// that a type must have; Reels.h has the parts that most of them are made of:
//
//     drawGrid(context, spin.reels);              // or drawStops, when the reels show strips
//     spin.freeSpins = ...;                    // `book` adds them to the series
//     payLines(context, spin.reels, spin);        // pass a changed copy of the grid for extra wilds
//     multiplyWins(3, spin);
//
// `machinecheck` then plays some million spins by these functions, and says what is out of measure.
class MachineRules {
  public:
    virtual ~MachineRules() = default;

    // Takes what only this type knows from the machine file. Throws what is wrong with it.
    virtual void read(const MachineJson& /*machineFile*/) {}

    // What in the machine goes against the type's rules; "" = nothing. Grid, strips and pay table are
    // sound by then. Types without pay lines leave the basic check out.
    virtual std::string check(const Machine& machine) const;

    // How many bets one spin costs when the player asks for `lines` ("l" of the spin command: lines,
    // or whatever the type sells in their place). 0 = not on offer.
    virtual int credits(const Machine& machine, int lines) const;

    // Reels that show strips: `Spin::reels` has one stop a reel, and the room brings the strips along.
    virtual bool usesReelStops() const { return false; }

    virtual void spin(const SpinContext& context, Spin& spin) const = 0;

    // Books free spins in the series, a new one or the running one. Called after the spin that opens
    // it and after each of its spins, whether they have won any or not.
    virtual void updateSeries(const Spin& spin, FreeSpinSeries& series) const {
        series.left += spin.freeSpins;
    }

    // What the player may choose between while `Series::choosing`, which `book` sets: values of
    // "betfreegame", or cells of "setwild". None = this type leaves no choice.
    virtual std::vector<int> choices(const Machine&, const FreeSpinSeries&) const { return {}; }
    virtual void choose(const Machine&, int /*choice*/, FreeSpinSeries&) const {}
    // The choice that the series is played by, as the client numbers it from 1; 0 = still to be made.
    virtual int choiceNumber(const FreeSpinSeries&) const { return 0; }

    // The player comes back while a series waits. The client has forgotten what it knew of it.
    virtual PendingFreeSpins resumeSeries(const Machine& machine, FreeSpinSeries& series,
                                          Random& random) const;

    // What a developer sees who asks for the "feature".
    virtual bool isFeatureSpin(const Spin& spin) const {
        return spin.freeSpins > 0 || !spin.featureStrips.empty();
    }

    // Whether a series can remember this; types that use `Series::memory` say what they put there. A saved
    // game that somebody has edited may hold anything.
    virtual bool isValidMemory(const Machine&, const std::vector<int>& memory) const {
        return memory.empty();
    }
};

struct MachineTypes : base::Registry<MachineTypes, std::unique_ptr<MachineRules>(), int> {};

}  // namespace server
