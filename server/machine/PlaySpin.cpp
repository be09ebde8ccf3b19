#include "server/machine/PlaySpin.h"

#include <fmt/format.h>

#include "server/machine/Reels.h"

namespace server {

namespace {

constexpr int MOST_TRIES = 300000;
constexpr int TRIES_BY_CHANCE = 200000;

// Calm machines win most in their free spins: their strips have no mega win without them. More than half of
// the cells become alike.
void makeLucky(std::vector<int>& grid, Random& random) {
    const int symbol = random.pick(grid);
    for (int& cell : grid) {
        if (random.chance(0.6)) cell = symbol;
    }
}

}  // namespace

void playSpin(const Turn& turn, Spin& spin) {
    const MachineRules& rules = *turn.machine.rules;
    const bool search = turn.forced && turn.forced->fits;
    const bool canHelp = search && turn.forced->isBeyondStrips && !rules.showsStrips();
    Forced lucky;
    const Turn free{turn.machine, turn.stake, turn.series, turn.random};
    const Turn helped{turn.machine, turn.stake, turn.series, turn.random, &lucky};
    const Series before = search ? turn.series : Series();
    for (int tries = 0;; ++tries) {
        const bool isHelped = canHelp && tries >= TRIES_BY_CHANCE;
        if (isHelped) {
            drawGrid(free, lucky.grid);
            makeLucky(lucky.grid, turn.random);
        }
        spin.clear();
        rules.spin(isHelped ? helped : search ? free : turn, spin);
        if (!search || turn.forced->fits(spin, turn)) return;
        if (tries == MOST_TRIES)
            return fmt::print(stderr, "server: no spin of {} matches the forced outcome \"{}\"\n",
                              turn.machine.name, turn.forced->name);
        turn.series = before;
    }
}

void openSeries(const Machine& machine, const Stake& stake, const Spin& opening, Series& series) {
    series.open = true;
    series.stake = stake;
    machine.rules->book(opening, series);
}

void playFreeSpin(const Machine& machine, Series& series, Random& random, const Forced* forced, Spin& spin) {
    const Stake stake = series.stake;
    --series.left;
    ++series.played;
    series.choosing = false;
    playSpin({machine, stake, series, random, forced}, spin);
    machine.rules->book(spin, series);
}

}  // namespace server
