#include "server/machine/MachineRules.h"
#include "server/machine/Reels.h"

namespace server {

namespace {

// The basic machine with pay lines: scatters win free spins, bonus symbols open a bonus game.
class BaseRules : public MachineRules {
  public:
    std::string check(const Machine& machine) const override;
    void spin(const SpinContext& context, Spin& spin) const override;
};

const bool registered = MachineTypes::all().add<BaseRules>(1);

std::string BaseRules::check(const Machine& machine) const {
    // Checks where wilds and scatters occur. The client relies on it when it slows reels down and picks
    // filler symbols.
    if (hasWildOnFirstReel(machine)) return "the first reel must not have wilds";
    if (!hasScattersOnlyOn(machine, 1, machine.columns - 2))
        return "all middle reels need scatters, and the outer reels must not have any";
    return MachineRules::check(machine);
}

void BaseRules::spin(const SpinContext& context, Spin& spin) const {
    constexpr int MAX_DRAWS = 100;  // prevents an endless loop if the strips always show both
    const Machine& machine = context.machine;
    int draws = 0;
    bool series = false;
    do {
        drawGrid(context, spin.reels);
        series = countSymbol(spin.reels, machine.scatter) >= MIN_SCATTERS_FOR_FREE_SPINS;
        spin.bonusGame =
            machine.minBonusSymbols > 0 && countSymbol(spin.reels, machine.bonus) >= machine.minBonusSymbols;
        // Draws again if the spin wins both free spins and a bonus game, which the client can't show.
    } while (series && spin.bonusGame && !context.forced && ++draws < MAX_DRAWS);
    if (awardFreeSpins(context, spin.reels, spin)) spin.bonusGame = false;
    addLineWins(context, spin.reels, spin);
}

}  // namespace

}  // namespace server
