#include "server/machine/PlayedOut.h"

#include <utility>

#include "server/machine/BonusGame.h"
#include "server/machine/ForcedOutcome.h"

namespace server {

Chips playSeriesOut(const Machine& machine, Series& series, Random& random) {
    const MachineRules& rules = *machine.rules;
    const Stake stake = series.stake;
    Spin spin;
    Chips won = 0;
    while (!series.playedOut()) {
        if (std::exchange(series.choosing, false))
            rules.choose(machine, random.pick(rules.choices(machine, series)), series);
        if (series.left == 0) continue;  // an edited saved game may let the player place a wild for nothing
        --series.left;
        ++series.played;
        playSpin({machine, stake, series, random}, spin);
        won += spin.win + spin.scatterWin;
        if (spin.bonusGame) won += playBonusGameOut(machine, stake, random);
        rules.book(spin, series);
    }
    return won;
}

Chips playSeriesOut(const Machine& machine, const Stake& stake, const Spin& opening, Series series,
                    Random& random) {
    series.open = true;
    series.stake = stake;
    machine.rules->book(opening, series);
    return playSeriesOut(machine, series, random);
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
    if (spin.freeSpins > 0) won += playSeriesOut(machine, stake, spin, std::move(series), random);
    return won;
}

}  // namespace server
