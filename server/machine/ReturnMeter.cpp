#include "server/machine/ReturnMeter.h"

#include "server/machine/BonusGame.h"
#include "server/machine/Crop.h"
#include "server/machine/MachineRules.h"

namespace server {

namespace {

class Meter {
  public:
    Meter(const Machine& machine, std::uint64_t seed)
        : machine_(machine), rules_(*rulesOfType(machine.type)), random_(seed) {
        stake_.bet = 100;
        stake_.lines = machine.lineCounts.back();
        stake_.total = stake_.bet * stake_.lines;
    }

    MachineReturn run(int spins) {
        for (int i = 0; i < spins; ++i) playOnce();
        double staked = static_cast<double>(stake_.total) * spins;
        MachineReturn result;
        result.lines = static_cast<double>(lines_) / staked;
        result.freeSpins = static_cast<double>(series_) / staked;
        result.bonusGames = static_cast<double>(bonus_) / staked;
        result.crop = machine_.crop ? crop::RETURN : 0;
        result.spinsPerSeries = seriesCount_ ? static_cast<double>(spins) / seriesCount_ : 0;
        result.spinsPerBonus = bonusCount_ ? static_cast<double>(spins) / bonusCount_ : 0;
        result.hits = static_cast<double>(hits_) / spins;
        return result;
    }

  private:
    void playOnce() {
        Series series;
        rules_.spin(machine_, stake_, series, random_, nullptr, spin_);
        lines_ += spin_.win;
        hits_ += spin_.win > 0;
        if (spin_.bonusGame) {
            ++bonusCount_;
            bonus_ += playBonus();
        }
        if (spin_.freeSpins == 0) {
            lines_ += spin_.scatterWin;
            return;
        }
        ++seriesCount_;
        series.open = true;
        series.stake = stake_;
        series_ += spin_.scatterWin;
        rules_.grantFreeSpins(spin_, series);
        while (series.left > 0) playFree(series);
    }

    void playFree(Series& series) {
        --series.left;
        rules_.spin(machine_, stake_, series, random_, nullptr, spin_);
        series_ += spin_.win + spin_.scatterWin;
        if (spin_.bonusGame) series_ += playBonus();
        if (spin_.freeSpins > 0) rules_.grantFreeSpins(spin_, series);
    }

    Chips playBonus() {
        BonusGame game{stake_};
        game.open(random_.pick(machine_.bonusGames), random_);
        return game.win;
    }

    const Machine& machine_;
    const MachineRules& rules_;
    Random random_;
    Stake stake_;
    Spin spin_;
    Chips lines_ = 0, series_ = 0, bonus_ = 0;
    int seriesCount_ = 0, bonusCount_ = 0, hits_ = 0;
};

}  // namespace

MachineReturn measureReturn(const Machine& machine, int spins, std::uint64_t seed) {
    return Meter(machine, seed).run(spins);
}

}  // namespace server
