#include <algorithm>
#include <array>
#include <stdexcept>

#include "server/machine/MachineRules.h"
#include "server/machine/Reels.h"

namespace server {

namespace {

constexpr int REELS = 5, ROWS = 3, MIDDLE = 1;
constexpr int RED_PACKET = 6;
constexpr int BONUS_BET = 6;  // "l" of a spin with all reels and the bonus bet
constexpr int SCATTERS_FOR_SERIES = 3;

using Way = std::array<int, REELS>;  // row on each reel

// Place in the list of all ways: first those of one reel, then for each further reel its outer rows after
// every way of the reels before it. So the first 3^k ways are those of k reels.
int wayNumber(const Way& way) {
    int last = REELS - 1;
    while (last > 0 && way[static_cast<std::size_t>(last)] == MIDDLE) --last;
    if (last == 0) return way[0];
    int before = 0, first = 1;  // the way up to the last outer row; how many ways fewer reels have
    for (int reel = 0; reel < last; ++reel, first *= ROWS)
        before = before * ROWS + way[static_cast<std::size_t>(reel)];
    return first + 2 * before + (way[static_cast<std::size_t>(last)] == MIDDLE - 1 ? 0 : 1);
}

// Ways in place of pay lines. The player buys reels: on those any row counts, on the others the middle one.
// He takes won free spins as one of five dishes: many spins with a small multiplier or few with a large one.
class TownRules : public MachineRules {
  public:
    void read(const Json& file) override;
    std::string check(const Machine& machine) const override;
    int credits(const Machine& machine, int reels) const override;
    void spin(const Turn& turn, Spin& spin) const override;

    void book(const Spin& spin, Series& series) const override;
    std::vector<int> choices(const Machine&, const Series& series) const override;
    void choose(const Machine&, int spins, Series& series) const override;
    int choiceMade(const Series& series) const override { return Feast(series.memory).dish; }
    void refuseChoice(Series& series) const override;
    WaitingSeries comeBack(const Machine& machine, Series& series, Random& random) const override;
    bool showsFeature(const Spin& spin) const override { return spin.featureStrips.front() > 0; }
    bool accepts(const Machine&, const std::vector<int>& memory) const override;

  private:
    struct Dish {
        int spins;
        int multiplier;  // of wins with a wild in them
        int redPackets;  // what they hold, in total stakes
        int bonusBetRedPackets;
    };

    // What lasts through a series.
    struct Feast {
        int dish = 0;     // eaten, from 1; 0 = to be chosen
        int waiting = 0;  // series won in this one, each of which brings another dish

        explicit Feast(const std::vector<int>& memory) {
            if (memory.size() == 2) dish = memory[0], waiting = memory[1];
        }
        void keep(Series& series) const { series.memory = {dish, waiting}; }
    };

    int extraSpins(const Series& series) const {
        return series.stake.lines == BONUS_BET ? bonusBetSpins_ : 0;
    }
    void draw(const Turn& turn, std::vector<int>& grid) const;
    bool winsSeries(const Machine& machine, const std::vector<int>& grid) const;
    void payWays(const Turn& turn, int wildMultiplier, Spin& spin) const;
    void openRedPackets(const Turn& turn, const Dish& dish, Spin& spin) const;

    std::vector<int> credits_;  // by reels played
    int bonusBetFactor_ = 1;    // of the stake
    int bonusBetSpins_ = 0;     // more for each dish
    int bonusBetDraws_ = 1;     // chances of free spins in one spin
    std::vector<Dish> dishes_;
};

const bool entered = MachineTypes::all().add<TownRules>(12);

// ---- machine file ----------------------------------------------------------------------------------------

void TownRules::read(const Json& file) {
    credits_ = file.at("BetCreditList").get<std::vector<int>>();
    bonusBetFactor_ = file.at("BetCreditMult");
    bonusBetSpins_ = file.at("BonusBetSpins");
    const Json& rules = file.at("Server");
    bonusBetDraws_ = rules.at("bonusBetDraws");
    const Json& packets = rules.at("redPackets");
    for (const Json& choice : file.at("FreeSpinChoices")) {
        const Json& packet = packets.at(dishes_.size());
        dishes_.push_back({choice.at("spins"), choice.at("multiplier"), packet.at(0), packet.at(1)});
    }
}

std::string TownRules::check(const Machine& machine) const {
    if (machine.columns != REELS || machine.rows != ROWS) return "ways need five reels of three rows";
    if (machine.symbols <= RED_PACKET) return "no red packets";
    if (dishes_.empty()) return "no dish to choose";
    const auto& first = machine.strips.front();
    if (std::find(first.begin(), first.end(), machine.wild) != first.end()) return "a wild on the first reel";
    return {};
}

int TownRules::credits(const Machine& machine, int reels) const {
    if (reels == BONUS_BET) return credits_.back() * bonusBetFactor_;
    const auto& offers = machine.lineCounts;
    const bool isOffered = std::find(offers.begin(), offers.end(), reels) != offers.end();
    return isOffered && reels <= static_cast<int>(credits_.size())
               ? credits_[static_cast<std::size_t>(reels - 1)]
               : 0;
}

// ---- one spin --------------------------------------------------------------------------------------------

void TownRules::spin(const Turn& turn, Spin& spin) const {
    draw(turn, spin.reels);
    if (winsSeries(turn.machine, spin.reels)) {
        spin.freeSpins = 1;  // how many there will be is the player's choice
        spin.scatterWin = turn.machine.scatterPay * turn.stake.total;
    }
    spin.featureStrips = {0, 0};
    const int dish = turn.series.open ? choiceMade(turn.series) : 0;
    if (dish == 0) return payWays(turn, 1, spin);
    const Dish& eaten = dishes_[static_cast<std::size_t>(dish - 1)];
    payWays(turn, eaten.multiplier, spin);
    openRedPackets(turn, eaten, spin);
}

// The bonus bet draws again when no free spins are won.
void TownRules::draw(const Turn& turn, std::vector<int>& grid) const {
    const bool hasBonusBet = turn.stake.lines == BONUS_BET && !turn.series.open && !turn.forced;
    int draws = hasBonusBet ? bonusBetDraws_ : 1;
    do drawGrid(turn, grid);
    while (--draws > 0 && !winsSeries(turn.machine, grid));
}

// A scatter counts only while every reel before it has one.
bool TownRules::winsSeries(const Machine& machine, const std::vector<int>& grid) const {
    int reel = 0;
    const auto holdsScatter = [&] {
        for (std::size_t cell = static_cast<std::size_t>(reel); cell < grid.size(); cell += REELS)
            if (grid[cell] == machine.scatter) return true;
        return false;
    };
    while (reel < REELS && holdsScatter()) ++reel;
    return reel >= SCATTERS_FOR_SERIES;
}

// Every path of one symbol from the first reel on wins by itself, as the way that goes on in the middle row.
void TownRules::payWays(const Turn& turn, int wildMultiplier, Spin& spin) const {
    const Machine& machine = turn.machine;
    const int played = std::min(turn.stake.lines, REELS);
    const auto symbolAt = [&](int reel, int row) {
        return spin.reels[static_cast<std::size_t>(reel + row * REELS)];
    };
    const auto counts = [&](int symbol, int reel, int row) {
        const bool isPlayed = reel < played || row == MIDDLE;
        return isPlayed && (symbolAt(reel, row) == symbol || symbolAt(reel, row) == machine.wild);
    };
    const auto runOf = [&](int symbol) {
        int reel = 1;
        while (reel < REELS &&
               (counts(symbol, reel, 0) || counts(symbol, reel, 1) || counts(symbol, reel, 2)))
            ++reel;
        return reel;
    };
    for (int start = 0; start < ROWS; ++start) {
        const int symbol = symbolAt(0, start);
        if (symbol == machine.scatter) continue;
        const int run = runOf(symbol);
        const int pay = machine.pays[static_cast<std::size_t>(symbol)][static_cast<std::size_t>(run)];
        if (pay == 0) continue;
        Way way;
        way.fill(MIDDLE);
        way[0] = start;
        const auto follow = [&](const auto& next, int reel, bool hasWild) -> void {
            if (reel == run) {
                const Chips payout = pay * turn.stake.bet * (hasWild ? wildMultiplier : 1);
                spin.lines.push_back({wayNumber(way), run, payout});
                spin.win += payout;
                if (hasWild && wildMultiplier > 1) spin.featureStrips[1] = wildMultiplier;
                return;
            }
            for (int row = 0; row < ROWS; ++row) {
                if (!counts(symbol, reel, row)) continue;
                way[static_cast<std::size_t>(reel)] = row;
                next(next, reel + 1, hasWild || symbolAt(reel, row) == machine.wild);
            }
            way[static_cast<std::size_t>(reel)] = MIDDLE;
        };
        follow(follow, 1, false);
    }
}

// One on the first and one on the last reel.
void TownRules::openRedPackets(const Turn& turn, const Dish& dish, Spin& spin) const {
    const auto shows = [&](std::size_t reel) {
        for (std::size_t cell = reel; cell < spin.reels.size(); cell += REELS)
            if (spin.reels[cell] == RED_PACKET) return true;
        return false;
    };
    if (!shows(0) || !shows(REELS - 1)) return;
    spin.featureStrips[0] = turn.stake.lines == BONUS_BET ? dish.bonusBetRedPackets : dish.redPackets;
    spin.win += spin.featureStrips[0] * turn.stake.total;
}

// ---- free spins ------------------------------------------------------------------------------------------

void TownRules::book(const Spin& spin, Series& series) const {
    Feast feast(series.memory);
    if (spin.freeSpins > 0) ++feast.waiting;
    if (series.left == 0 && feast.waiting > 0) {
        --feast.waiting;
        feast.dish = 0;
        series.choosing = true;
    }
    feast.keep(series);
}

std::vector<int> TownRules::choices(const Machine&, const Series& series) const {
    std::vector<int> spins;
    for (const Dish& dish : dishes_) spins.push_back(dish.spins + extraSpins(series));
    return spins;
}

void TownRules::choose(const Machine& machine, int spins, Series& series) const {
    const auto offers = choices(machine, series);
    Feast feast(series.memory);
    feast.dish = static_cast<int>(std::find(offers.begin(), offers.end(), spins) - offers.begin()) + 1;
    feast.keep(series);
    series.left = spins;
}

// All that it has won by then is paid out.
void TownRules::refuseChoice(Series& series) const {
    series.left = 0;
    series.memory.clear();
}

// The client asks for the next dish by itself, so it has to know how many wait, and what the bonus bet that
// has won them adds to each.
WaitingSeries TownRules::comeBack(const Machine& machine, Series& series, Random& random) const {
    WaitingSeries waiting = MachineRules::comeBack(machine, series, random);
    waiting.featureStrips = {Feast(series.memory).waiting, extraSpins(series)};
    return waiting;
}

bool TownRules::accepts(const Machine&, const std::vector<int>& memory) const {
    constexpr int MOST_WAITING = 100;
    if (memory.empty()) return true;
    const Feast feast(memory);
    return memory.size() == 2 && feast.dish >= 0 && feast.dish <= static_cast<int>(dishes_.size()) &&
           feast.waiting >= 0 && feast.waiting <= MOST_WAITING;
}

}  // namespace

}  // namespace server
