/*
 * Plays many paid spins with one bet and converts the chips won into shares of the total bets. A
 * Meter keeps running totals by source, so its spins can be played in steps with a result read
 * after each step. Every paid spin also enters a tally as one value: in the tally without series,
 * or once for each choice of the free-spin series that it won. The result joins the first tally
 * with that of the best choice, and the check functions compare its shares with fixed limits.
 */
#include "tools/machinecheck/ReturnMeter.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>
#include <initializer_list>
#include <utility>

#include "server/machine/Jackpot.h"
#include "server/machine/PersonalPrize.h"
#include "server/machine/PlaySpin.h"
#include "server/machine/PlayToEnd.h"

using namespace server;

namespace {

// Sum of the chips won by many spins, and the standard error of their average.
class Tally {
  public:
    // Converts before multiplying, so that the square isn't bound by the range of Chips.
    void add(Chips won) {
        sum_ += won;
        squares_ += static_cast<double>(won) * static_cast<double>(won);
    }
    void add(const Tally& other) {
        sum_ += other.sum_;
        squares_ += other.squares_;
    }
    Chips sum() const { return sum_; }
    // Takes the root of the variance (average of the squares minus square of the average) divided
    // by the count. Wins of 0 and 10 give an average of 5, a variance of 50 - 25 = 25 and an error
    // of sqrt(25 / 2), about 3.5. The tally doesn't count its values, so the caller passes their
    // number, which must not be 0.
    double error(int count) const {
        const double average = static_cast<double>(sum_) / count;
        return std::sqrt((squares_ / count - average * average) / count);
    }

  private:
    Chips sum_ = 0;
    double squares_ = 0;
};

class Meter {
  public:
    Meter(const Machine& machine, const MeasuredBet& offer, std::uint64_t seed)
        : machine_(machine), random_(seed), bonusRandom_(seed), bet_(offer.bet), level_(offer.level) {}

    void play(int spins) {
        for (int i = 0; i < spins; ++i) playOnce();
        spins_ += spins;
    }

    MachineReturn result() const {
        Tally all = withoutSeries_;
        // Adds just one choice, the one with the highest sum. Each choice has a value for the same
        // spins, so adding them all would count those spins several times.
        all.add(std::ranges::max(series_, {}, &Tally::sum));
        const double totalBets = static_cast<double>(bet_.total) * spins_;
        const auto share = [&](Chips chips) { return static_cast<double>(chips) / totalBets; };
        // An event that never happened gives 0, which also avoids a division by zero. For
        // free-spin series, checkWinDistribution() then reports the 0 as too low.
        const auto every = [&](int count) { return count > 0 ? static_cast<double>(spins_) / count : 0; };
        const Chips others = bonus_ + prizes_ + jackpots_ + lines_;
        std::vector<double> choices;
        for (const Tally& choice : series_) choices.push_back(share(withoutSeries_.sum() + choice.sum()));
        // Free spins have no counter of their own: their share is what remains of the whole sum
        // after the four other sources.
        return {.lines = share(lines_),
                .freeSpins = share(all.sum() - others),
                .bonusGames = share(bonus_),
                .prizes = share(prizes_),
                .jackpots = share(jackpots_),
                .spinsPerSeries = every(seriesCount_),
                .spinsPerBonus = every(bonusCount_),
                .hits = static_cast<double>(hits_) / spins_,
                .error = all.error(spins_) / static_cast<double>(bet_.total),
                .choices = std::move(choices)};
    }

  private:
    void playOnce() {
        // The counters run on from spin to spin, so the win of this spin is their growth since
        // here. The tally needs it as a single value for the standard error.
        const Chips before = lines_ + bonus_ + prizes_ + jackpots_;
        FreeSpinSeries series;
        const auto jackpot =
            playSpinWithJackpots({machine_, bet_, series, random_}, level_, machine_.jackpotStarts, spin_);
        hits_ += spin_.win + spin_.scatterWin > 0;
        (jackpot ? jackpots_ : lines_) += spin_.win;
        if (jackpot) jackpots_ += machine_.jackpotStarts[*jackpot];
        if (spin_.bonusGame) {
            ++bonusCount_;
            bonus_ += playBonusGameToEnd(machine_, bet_, bonusRandom_);
        }
        if (machine_.prize) growPrize();
        // With free spins, the scatter pay goes to playSeries() instead and so counts as part of
        // the series.
        if (spin_.freeSpins == 0) lines_ += spin_.scatterWin;
        const Chips won = lines_ + bonus_ + prizes_ + jackpots_ - before;
        if (spin_.freeSpins == 0) return withoutSeries_.add(won);
        openSeries(machine_, bet_, spin_, series);
        playSeries(series, won + spin_.scatterWin);
    }

    // Plays a free-spin series with each choice in turn, at least eight times in all: series are rare and
    // vary a lot, so repeating them improves the measurement.
    void playSeries(const FreeSpinSeries& won, Chips before) {
        constexpr std::size_t MIN_PLAYS = 8;
        ++seriesCount_;
        const std::size_t choices = won.canChoose ? machine_.rules->choices(machine_, won).size() : 0;
        series_.resize(std::max<std::size_t>(choices, 1));
        // Rounds up: three choices give (8 + 3 - 1) / 3 = 3 plays each, nine in all, and a single
        // choice gets eight.
        const auto times = static_cast<Chips>((MIN_PLAYS + series_.size() - 1) / series_.size());
        for (std::size_t choice = 0; choice < series_.size(); ++choice) {
            Chips sum = 0;
            for (Chips time = 0; time < times; ++time) {
                // Each play needs a fresh copy, so that it begins with the series as it was won.
                FreeSpinSeries series = won;
                sum += playSeriesToEnd(machine_, series, bonusRandom_, choice);
            }
            // Adds the average of the plays, not each play, to keep one value per paid spin.
            series_[choice].add(before + sum / times);
        }
    }

    // Advances the player's own prize at the machine (crop or treasure map), and claims it as soon as it pays
    // anything. Waiting for a larger prize would cost more spins than it is worth.
    void growPrize() {
        machine_.prize->addProgress(machine_, bet_, spin_, prize_);
        const Chips claimed = machine_.prize->payout(prize_);
        if (claimed == 0) return;
        prizes_ += claimed;
        // Starts the next kind without progress, and the first one again after the last.
        prize_ = {.kind = (prize_.kind + 1) % machine_.prize->kindCount()};
    }

    const Machine& machine_;
    // Free spins and bonus games have a generator of their own, so that the same paid spins follow on
    // slightly different strips.
    Random random_, bonusRandom_;
    const Bet bet_;
    const int level_;
    Spin spin_;
    PrizeState prize_;
    Tally withoutSeries_;  // spins that won no free spins
    // Spins that won free spins, including their payout, by the choice that is always made.
    std::vector<Tally> series_{1};
    Chips lines_ = 0, bonus_ = 0, prizes_ = 0, jackpots_ = 0;
    int spins_ = 0, seriesCount_ = 0, bonusCount_ = 0, hits_ = 0;
};

struct LimitedValue {
    const char* what;
    double value, min, max;
};

// The limits themselves are allowed. The order of the list decides which fault is reported if
// there are several.
std::string firstFault(std::initializer_list<LimitedValue> measures) {
    for (const LimitedValue& each : measures)
        if (each.value < each.min || each.value > each.max)
            return fmt::format("{}: {:.1f}, must be {:.0f} to {:.0f}", each.what, each.value, each.min,
                               each.max);
    return {};
}

}  // namespace

MachineReturn measureReturn(const Machine& machine, const MeasuredBet& offer, int spins, std::uint64_t seed) {
    Meter meter(machine, offer, seed);
    meter.play(spins);
    return meter.result();
}

MachineReturn measureUntilPrecise(const Machine& machine, const MeasuredBet& offer, std::uint64_t seed) {
    constexpr int SPINS_PER_STEP = 1'000'000, MAX_SPINS = 10'000'000;
    constexpr double MAX_ERROR = 0.003;
    Meter meter(machine, offer, seed);
    // The first step is unconditional, because a result needs at least one spin. Later steps
    // continue with the same meter, so the error covers all spins so far.
    for (int spins = 0; spins < MAX_SPINS && (spins == 0 || meter.result().error > MAX_ERROR);
         spins += SPINS_PER_STEP)
        meter.play(SPINS_PER_STEP);
    return meter.result();
}

std::string checkReturn(const MachineReturn& result) {
    return firstFault({{"return to player, %", 100 * result.total(), 93, 96}});
}

std::string checkWinDistribution(const MachineReturn& result) {
    // No single feature may return more than half of the total: at a total of 94 %, each can have
    // up to 47 %.
    const double half = 100 * result.total() / 2;
    return firstFault({{"return of the worst choice, %", 100 * std::ranges::min(result.choices), 88, 96},
                       {"winning spins, %", 100 * result.hits, 27, 40},
                       {"spins per free-spin series", result.spinsPerSeries, 60, 110},
                       {"return of free spins, %", 100 * result.freeSpins, 0, half},
                       {"return of bonus games, %", 100 * result.bonusGames, 0, half},
                       {"return of the personal prize, %", 100 * result.prizes, 0, half}});
}
