#include "server/machine/PlayToEnd.h"

#include <utility>

#include "server/machine/BonusGame.h"
#include "server/machine/PlaySpin.h"

namespace server {

Chips playSeriesToEnd(const Machine& machine, FreeSpinSeries& series, Random& random, FixedChoice choice) {
    const MachineRules& rules = *machine.rules;
    const Bet bet = series.bet;
    Spin spin;
    Chips won = 0;
    while (!series.isFinished()) {
        if (std::exchange(series.canChoose, false)) {
            const auto choices = rules.choices(machine, series);
            rules.choose(machine, choice ? choices.at(*choice) : random.pick(choices), series);
        }
        if (series.left == 0) continue;  // nothing to play, as can happen in edited saved games
        playFreeSpin(machine, series, random, nullptr, spin);
        won += spin.win + spin.scatterWin;
        if (spin.bonusGame) won += playBonusGameToEnd(machine, bet, random);
    }
    return won;
}

Chips playBonusGameToEnd(const Machine& machine, const Bet& bet, Random& random) {
    BonusGame game{bet};
    game.open(random.pick(machine.bonusGames), machine, random);
    return game.win;
}

Chips playSpinToEnd(const Machine& machine, const Bet& bet, Random& random) {
    FreeSpinSeries series;
    Spin spin;
    playSpin({machine, bet, series, random}, spin);
    Chips won = spin.win + spin.scatterWin;
    if (spin.bonusGame) won += playBonusGameToEnd(machine, bet, random);
    if (spin.freeSpins > 0) {
        openSeries(machine, bet, spin, series);
        won += playSeriesToEnd(machine, series, random);
    }
    return won;
}

}  // namespace server
