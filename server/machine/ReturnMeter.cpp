#include "server/machine/ReturnMeter.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>
#include <utility>

#include "server/machine/Jackpot.h"
#include "server/machine/PersonalPrize.h"
#include "server/machine/PlayedOut.h"

namespace server {

namespace {

class Meter {
  public:
    Meter(const Machine& machine, const StakeOnOffer& offer, std::uint64_t seed)
        : machine_(machine), random_(seed), stake_(offer.stake), level_(offer.level) {}

    MachineReturn run(int spins) {
        double squares = 0;
        for (int i = 0; i < spins; ++i) {
            const Chips before = won();
            playOnce();
            const double stakes = static_cast<double>(won() - before) / static_cast<double>(stake_.total);
            squares += stakes * stakes;
        }
        const double average = static_cast<double>(won()) / static_cast<double>(stake_.total) / spins;
        const double staked = static_cast<double>(stake_.total) * spins;
        const auto share = [&](Chips chips) { return static_cast<double>(chips) / staked; };
        const auto every = [&](int count) { return count > 0 ? static_cast<double>(spins) / count : 0; };
        return {.lines = share(lines_),
                .freeSpins = share(series_),
                .bonusGames = share(bonus_),
                .prizes = share(prizes_),
                .jackpots = share(jackpots_),
                .spinsPerSeries = every(seriesCount_),
                .spinsPerBonus = every(bonusCount_),
                .hits = static_cast<double>(hits_) / spins,
                .error = std::sqrt((squares / spins - average * average) / spins)};
    }

  private:
    Chips won() const { return lines_ + series_ + bonus_ + prizes_ + jackpots_; }

    void playOnce() {
        Series series;
        const auto jackpot =
            playForJackpots({machine_, stake_, series, random_}, level_, machine_.jackpotStarts, spin_);
        hits_ += spin_.win + spin_.scatterWin > 0;
        (jackpot ? jackpots_ : lines_) += spin_.win;
        if (jackpot) jackpots_ += machine_.jackpotStarts[*jackpot];
        if (spin_.bonusGame) {
            ++bonusCount_;
            bonus_ += playBonusGameOut(machine_, stake_, random_);
        }
        if (machine_.prize) growPrize();
        (spin_.freeSpins > 0 ? series_ : lines_) += spin_.scatterWin;
        if (spin_.freeSpins > 0) {
            ++seriesCount_;
            series_ += playSeriesOut(machine_, stake_, spin_, std::move(series), random_);
        }
    }

    // The player claims his prize as soon as it is complete.
    void growPrize() {
        machine_.prize->grow(machine_, stake_, spin_, prize_);
        if (prize_.progress < machine_.prize->complete()) return;
        prizes_ += machine_.prize->worth(prize_);
        prize_ = {.kind = (prize_.kind + 1) % machine_.prize->kinds()};
    }

    const Machine& machine_;
    Random random_;
    const Stake stake_;
    const int level_;
    Spin spin_;
    PrizeState prize_;
    Chips lines_ = 0, series_ = 0, bonus_ = 0, prizes_ = 0, jackpots_ = 0;
    int seriesCount_ = 0, bonusCount_ = 0, hits_ = 0;
};

}  // namespace

MachineReturn measureReturn(const Machine& machine, const StakeOnOffer& offer, int spins,
                            std::uint64_t seed) {
    return Meter(machine, offer, seed).run(spins);
}

MachineReturn measureSurely(const Machine& machine, const StakeOnOffer& offer, std::uint64_t seed) {
    constexpr int LEAST = 1'000'000, MOST = 10'000'000;
    constexpr double ERROR = 0.003;
    const MachineReturn first = measureReturn(machine, offer, LEAST, seed);
    const double wanted = LEAST * std::pow(first.error / ERROR, 2);
    if (wanted <= LEAST) return first;
    return measureReturn(machine, offer, static_cast<int>(std::min<double>(wanted, MOST)), seed);
}

std::string checkReturn(const MachineReturn& result) {
    struct Measure {
        const char* what;
        double value, least, most;
    };
    const double half = result.total() / 2;
    const Measure measures[] = {
        {"the return in 100", 100 * result.total(), 93, 96},
        {"winning spins in 100", 100 * result.hits, 27, 40},
        {"spins a series", result.spinsPerSeries, 80, 160},
        {"the return of free spins in 100", 100 * result.freeSpins, 0, 100 * half},
        {"the return of bonus games in 100", 100 * result.bonusGames, 0, 100 * half},
        {"the return of the personal prize in 100", 100 * result.prizes, 0, 100 * half},
    };
    for (const Measure& each : measures)
        if (each.value < each.least || each.value > each.most)
            return fmt::format("{}: {:.1f}, not {:.0f} to {:.0f}", each.what, each.value, each.least,
                               each.most);
    return {};
}

}  // namespace server
