#include <algorithm>
#include <array>

#include "server/machine/MachineRules.h"
#include "server/machine/Reels.h"

namespace server {

namespace {

constexpr int REELS = 5, ROWS = 3, MIDDLE = 1;
constexpr int RED_PACKET = 6;
constexpr int BONUS_BET = 6;  // "l" of a spin with all reels and the bonus bet

using Way = std::array<int, REELS>;  // row on each reel

constexpr int waysOf(int reels) {
    int count = 1;
    for (int reel = 0; reel < reels; ++reel) count *= ROWS;
    return count;
}

// As the client numbers them: first the ways of one reel, then those that each further reel adds, its outer
// rows behind every way of the reels before it. So the first ways are those that keep to the middle row on
// later reels.
constexpr auto WAYS = [] {
    std::array<Way, waysOf(REELS)> ways{};
    std::size_t count = 0;
    for (int row = 0; row < ROWS; ++row) ways[count++] = {row, MIDDLE, MIDDLE, MIDDLE, MIDDLE};
    for (std::size_t reel = 1; reel < REELS; ++reel) {
        for (std::size_t before = 0, known = count; before < known; ++before) {
            // Sorted by their rows, not by their numbers.
            Way way{MIDDLE, MIDDLE, MIDDLE, MIDDLE, MIDDLE};
            for (std::size_t earlier = reel, rest = before; earlier-- > 0; rest /= ROWS)
                way[earlier] = static_cast<int>(rest % ROWS);
            for (const int outer : {0, ROWS - 1}) {
                way[reel] = outer;
                ways[count++] = way;
            }
        }
    }
    return ways;
}();

int symbolOn(const Way& way, int reel, const std::vector<int>& grid) {
    return grid[static_cast<std::size_t>(reel + way[static_cast<std::size_t>(reel)] * REELS)];
}

// On how many reels, from the first on, the way shows one symbol or a wild in its place.
int runAlong(const Way& way, const Machine& machine, const std::vector<int>& grid) {
    const int symbol = symbolOn(way, 0, grid);
    if (symbol == machine.scatter) return 0;
    int run = 1;
    while (run < REELS && (symbolOn(way, run, grid) == symbol || symbolOn(way, run, grid) == machine.wild))
        ++run;
    return run;
}

bool goesOnWith(int symbol, int reel, int played, const Machine& machine, const std::vector<int>& grid) {
    const auto shows = [&](int each) {
        return reel < played ? showsOnReel(machine, grid, reel, each)
                             : grid[static_cast<std::size_t>(reel + MIDDLE * REELS)] == each;
    };
    return shows(symbol) || shows(machine.wild);
}

// The longest run that begins on this row of the first reel, of all ways that the player has bought.
int longestRun(int row, int played, const Machine& machine, const std::vector<int>& grid) {
    const int symbol = grid[static_cast<std::size_t>(row * REELS)];
    if (symbol == machine.scatter) return 0;
    int run = 1;
    while (run < REELS && goesOnWith(symbol, run, played, machine, grid)) ++run;
    return run;
}

// Ways in place of pay lines. The player buys reels: on those any row counts, on the others the middle one.
// He takes won free spins as one of five dishes: many spins with a small multiplier or few with a large one.
class TownRules : public MachineRules {
  public:
    void read(const MachineJson& file) override;
    std::string check(const Machine& machine) const override;
    int credits(const Machine& machine, int reels) const override;
    void spin(const Turn& turn, Spin& spin) const override;

    void book(const Spin& spin, Series& series) const override;
    std::vector<int> choices(const Machine&, const Series& series) const override;
    void choose(const Machine&, int spins, Series& series) const override;
    int choiceMade(const Series& series) const override { return Feast(series.memory).dish; }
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
        int waiting = 0;  // series that were won, each until its dish is chosen

        explicit Feast(const std::vector<int>& memory) {
            if (memory.size() == 2) dish = memory[0], waiting = memory[1];
        }
        void keep(Series& series) const { series.memory = {dish, waiting}; }
    };

    int extraSpins(const Series& series) const {
        return series.stake.lines == BONUS_BET ? bonusBetSpins_ : 0;
    }
    void draw(const Turn& turn, std::vector<int>& grid) const;
    void payWays(const Turn& turn, int wildMultiplier, Spin& spin) const;
    void payWay(const Turn& turn, int number, int run, int wildMultiplier, Spin& spin) const;
    void openRedPackets(const Turn& turn, const Dish& dish, Spin& spin) const;

    std::vector<int> credits_;  // by reels played
    int bonusBetFactor_ = 1;    // of the stake
    int bonusBetSpins_ = 0;     // more for each dish
    int bonusBetDraws_ = 1;     // chances of free spins in one spin
    std::vector<Dish> dishes_;
};

const bool entered = MachineTypes::all().add<TownRules>(12);

// ---- machine file ----------------------------------------------------------------------------------------

void TownRules::read(const MachineJson& file) {
    credits_ = file.at("BetCreditList").get<std::vector<int>>();
    bonusBetFactor_ = file.at("BetCreditMult");
    bonusBetSpins_ = file.at("BonusBetSpins");
    const MachineJson& rules = file.at("Server");
    bonusBetDraws_ = rules.at("bonusBetDraws");
    const MachineJson& packets = rules.at("redPackets");
    for (const MachineJson& choice : file.at("FreeSpinChoices")) {
        const MachineJson& packet = packets.at(dishes_.size());
        dishes_.push_back({choice.at("spins"), choice.at("multiplier"), packet.at(0), packet.at(1)});
    }
}

std::string TownRules::check(const Machine& machine) const {
    if (machine.columns != REELS || machine.rows != ROWS) return "ways need five reels of three rows";
    if (machine.symbols <= RED_PACKET) return "no red packets";
    if (dishes_.empty()) return "no dish to choose";
    if (holdsWildOnFirstReel(machine)) return "a wild on the first reel";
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
    if (scatterRun(turn.machine, spin.reels) >= SCATTERS_FOR_SERIES) {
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
    while (--draws > 0 && scatterRun(turn.machine, grid) < SCATTERS_FOR_SERIES);
}

void TownRules::payWays(const Turn& turn, int wildMultiplier, Spin& spin) const {
    const int played = std::min(turn.stake.lines, REELS);
    std::array<int, ROWS> runs{};  // by the row on which they begin
    for (int row = 0; row < ROWS; ++row)
        runs[static_cast<std::size_t>(row)] = longestRun(row, played, turn.machine, spin.reels);
    const int ways = waysOf(std::min(played, std::ranges::max(runs)));
    for (int number = 0; number < ways; ++number) {
        const Way& way = WAYS[static_cast<std::size_t>(number)];
        const int run = runs[static_cast<std::size_t>(way[0])];
        // Ways that part only behind the run are one.
        if (number >= waysOf(run) || runAlong(way, turn.machine, spin.reels) < run) continue;
        payWay(turn, number, run, wildMultiplier, spin);
    }
}

void TownRules::payWay(const Turn& turn, int number, int run, int wildMultiplier, Spin& spin) const {
    const Way& way = WAYS[static_cast<std::size_t>(number)];
    bool hasWild = false;
    for (int reel = 0; reel < run; ++reel)
        hasWild = hasWild || symbolOn(way, reel, spin.reels) == turn.machine.wild;
    const auto symbol = static_cast<std::size_t>(symbolOn(way, 0, spin.reels));
    const int factor = hasWild ? wildMultiplier : 1;
    const Chips payout = turn.machine.pays[symbol][static_cast<std::size_t>(run)] * factor * turn.stake.bet;
    if (payout == 0) return;
    spin.lines.push_back({number, run, payout});
    spin.win += payout;
    if (factor > 1) spin.featureStrips[1] = factor;
}

// One on the first and one on the last reel.
void TownRules::openRedPackets(const Turn& turn, const Dish& dish, Spin& spin) const {
    for (const int reel : {0, REELS - 1})
        if (!showsOnReel(turn.machine, spin.reels, reel, RED_PACKET)) return;
    spin.featureStrips[0] = turn.stake.lines == BONUS_BET ? dish.bonusBetRedPackets : dish.redPackets;
    spin.win += spin.featureStrips[0] * turn.stake.total;
}

// ---- free spins ------------------------------------------------------------------------------------------

void TownRules::book(const Spin& spin, Series& series) const {
    Feast feast(series.memory);
    if (spin.freeSpins > 0) ++feast.waiting;
    if (series.left == 0 && feast.waiting > 0) {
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
    if (feast.dish == 0)
        feast.waiting = std::max(feast.waiting - 1, 0);  // he may change his mind until the next free spin
    feast.dish = static_cast<int>(std::find(offers.begin(), offers.end(), spins) - offers.begin()) + 1;
    feast.keep(series);
    series.left = spins;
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
