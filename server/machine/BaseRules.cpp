#include "server/machine/MachineRules.h"
#include "server/machine/Reels.h"

namespace server {

namespace {

// The plain line machine: scatters bring free spins, bonus symbols open a bonus game.
class BaseRules : public MachineRules {
  public:
    std::string check(const Machine& machine) const override;
    void spin(const Turn& turn, Spin& spin) const override;
};

const bool entered = MachineTypes::all().add<BaseRules>(1);

std::string BaseRules::check(const Machine& machine) const {
    // The reels slow down, and the client's filler symbols appear, by these rules.
    if (holdsWildOnFirstReel(machine)) return "a wild on the first reel";
    if (!holdsScattersOn(machine, 1, machine.columns - 2))
        return "scatters belong on the middle reels, on each of them";
    return MachineRules::check(machine);
}

void BaseRules::spin(const Turn& turn, Spin& spin) const {
    constexpr int MOST_DRAWS = 100;  // strips that show nothing else must not hold the server up
    const Machine& machine = turn.machine;
    int draws = 0;
    bool series = false;
    do {
        drawGrid(turn, spin.reels);
        series = countSymbol(spin.reels, machine.scatter) >= SCATTERS_FOR_SERIES;
        spin.bonusGame =
            machine.bonusSymbols > 0 && countSymbol(spin.reels, machine.bonus) >= machine.bonusSymbols;
        // Both at once would queue two feature intros on the client; such stops are drawn again.
    } while (series && spin.bonusGame && !turn.forced && ++draws < MOST_DRAWS);
    if (winSeries(turn, spin.reels, spin)) spin.bonusGame = false;
    payLines(turn, spin.reels, spin);
}

}  // namespace

}  // namespace server
