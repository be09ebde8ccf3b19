/*
 * Plays single spins and advances the free-spin series around them. playSpin lets the machine's
 * rules draw a spin and, if a forced outcome has a condition, repeats this until a spin matches.
 * openSeries starts a series from the spin that won it, and playFreeSpin then uses up one free
 * spin at a time with the stored bet. Both pass the finished spin to updateSeries, so rejected
 * tries add nothing.
 */
#include "server/machine/PlaySpin.h"

#include <fmt/format.h>

#include "server/machine/Reels.h"

namespace server {

namespace {

constexpr int MAX_TRIES = 300000;
constexpr int MAX_RANDOM_TRIES = 200000;

// Gives each cell the same symbol with a chance of 60 %. The strips of some machines have no mega win outside
// of free spins.
void repeatOneSymbol(std::vector<int>& grid, Random& random) {
    const int symbol = random.pick(grid);
    for (int& cell : grid) {
        if (random.chance(0.6)) cell = symbol;
    }
}

}  // namespace

void playSpin(const SpinContext& context, Spin& spin) {
    const MachineRules& rules = *context.machine.rules;
    const bool search = context.forced && context.forced->matches;
    const bool canChangeGrid = search && context.forced->allowsOtherGrids && !rules.usesReelStops();
    ForcedOutcome changed;
    // Hides the forced outcome from the rules during a search, so that each try is an ordinary
    // spin.
    const SpinContext unforcedContext{context.machine, context.bet, context.series, context.random};
    const SpinContext changedContext{context.machine, context.bet, context.series, context.random, &changed};
    const FreeSpinSeries before = search ? context.series : FreeSpinSeries();
    for (int tries = 0;; ++tries) {
        const bool usesChangedGrid = canChangeGrid && tries >= MAX_RANDOM_TRIES;
        if (usesChangedGrid) {
            // `changedContext` points to `changed`, so the rules get the new grid on each try.
            drawGrid(unforcedContext, changed.grid);
            repeatOneSymbol(changed.grid, context.random);
        }
        spin.clear();
        rules.spin(usesChangedGrid ? changedContext : search ? unforcedContext : context, spin);
        if (!search || context.forced->matches(spin, context)) return;
        // After the last try the spin is kept although it does not match, and play goes on.
        if (tries == MAX_TRIES)
            return fmt::print(stderr, "server: no spin of {} matches the forced outcome \"{}\"\n",
                              context.machine.name, context.forced->name);
        // The rules can modify the series while spinning, so each try starts from the same state.
        context.series = before;
    }
}

void openSeries(const Machine& machine, const Bet& bet, const Spin& opening, FreeSpinSeries& series) {
    series.open = true;
    series.bet = bet;
    machine.rules->updateSeries(opening, series);
}

void playFreeSpin(const Machine& machine, FreeSpinSeries& series, Random& random, const ForcedOutcome* forced,
                  Spin& spin) {
    // A copy, because the series that holds the bet is overwritten between tries.
    const Bet bet = series.bet;
    // Counted before playSpin saves the series, so repeated tries use up one free spin only. With
    // 1 left and 5 won, the default updateSeries leaves 5.
    --series.left;
    ++series.played;
    series.canChoose = false;
    playSpin({machine, bet, series, random, forced}, spin);
    machine.rules->updateSeries(spin, series);
}

}  // namespace server
