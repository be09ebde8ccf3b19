#include "server/machine/PlayToEnd.h"

#include <utility>

#include "server/machine/BonusGame.h"
#include "server/machine/PlaySpin.h"

namespace server {

Chips playSeriesOut(const Machine& machine, Series& series, Random& random, Habit habit) {
    const MachineRules& rules = *machine.rules;
    const Stake stake = series.stake;
    Spin spin;
    Chips won = 0;
    while (!series.playedOut()) {
        if (std::exchange(series.choosing, false)) {
            const auto choices = rules.choices(machine, series);
            rules.choose(machine, habit ? choices.at(*habit) : random.pick(choices), series);
        }
        if (series.left == 0) continue;  // an edited saved game may let the player place a wild for nothing
        playFreeSpin(machine, series, random, nullptr, spin);
        won += spin.win + spin.scatterWin;
        if (spin.bonusGame) won += playBonusGameOut(machine, stake, random);
    }
    return won;
}

Chips playBonusGameOut(const Machine& machine, const Stake& stake, Random& random) {
    BonusGame game{stake};
    game.open(random.pick(machine.bonusGames), machine, random);
    return game.win;
}

Chips playSpinOut(const Machine& machine, const Stake& stake, Random& random) {
    Series series;
    Spin spin;
    playSpin({machine, stake, series, random}, spin);
    Chips won = spin.win + spin.scatterWin;
    if (spin.bonusGame) won += playBonusGameOut(machine, stake, random);
    if (spin.freeSpins > 0) {
        openSeries(machine, stake, spin, series);
        won += playSeriesOut(machine, series, random);
    }
    return won;
}

}  // namespace server
