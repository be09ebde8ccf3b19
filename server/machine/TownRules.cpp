#include <algorithm>
#include <array>

#include "server/machine/MachineRules.h"
#include "server/machine/Reels.h"

namespace server {

namespace {

constexpr int REELS = 5, ROWS = 3, MIDDLE = 1;
constexpr int RED_PACKET = 6;
constexpr int BONUS_BET = 6;  // "l" of a spin with all reels and the bonus bet

using Way = std::array<int, REELS>;  // the row that counts on each reel

constexpr int countWays(int reels) {
    int count = 1;
    for (int reel = 0; reel < reels; ++reel) count *= ROWS;
    return count;
}

// All ways in the client's order. The first 3^n ways are those of a player who has bought n reels: every row
// on these reels, the middle row on the others.
constexpr auto WAYS = [] {
    std::array<Way, countWays(REELS)> ways{};
    std::size_t count = 0;
    for (int row = 0; row < ROWS; ++row) ways[count++] = {row, MIDDLE, MIDDLE, MIDDLE, MIDDLE};
    for (std::size_t reel = 1; reel < REELS; ++reel) {
        for (std::size_t before = 0, known = count; before < known; ++before) {
            // The base-3 digits of `before` are the rows on the earlier reels.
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

// Returns on how many consecutive reels the way shows the same symbol or a wild.
int runLength(const Way& way, const Machine& machine, const std::vector<int>& grid) {
    const int symbol = symbolOn(way, 0, grid);
    if (symbol == machine.scatter) return 0;
    int run = 1;
    while (run < REELS && (symbolOn(way, run, grid) == symbol || symbolOn(way, run, grid) == machine.wild))
        ++run;
    return run;
}

bool continuesRun(int symbol, int reel, int boughtReels, const Machine& machine,
                  const std::vector<int>& grid) {
    const auto shows = [&](int each) {
        return reel < boughtReels ? isSymbolOnReel(machine, grid, reel, each)
                                  : grid[static_cast<std::size_t>(reel + MIDDLE * REELS)] == each;
    };
    return shows(symbol) || shows(machine.wild);
}

// Returns the longest run from this row of the first reel, over all ways that the player has bought.
int longestRun(int row, int boughtReels, const Machine& machine, const std::vector<int>& grid) {
    const int symbol = grid[static_cast<std::size_t>(row * REELS)];
    if (symbol == machine.scatter) return 0;
    int run = 1;
    while (run < REELS && continuesRun(symbol, run, boughtReels, machine, grid)) ++run;
    return run;
}

// Machine with ways instead of pay lines. The player buys reels: the ways use every row of these, and the
// middle row of the others. Won free spins are chosen as one of five dishes: many spins with a small
// multiplier or few with a large one.
class TownRules : public MachineRules {
  public:
    void read(const MachineJson& file) override;
    std::string check(const Machine& machine) const override;
    int credits(const Machine& machine, int reels) const override;
    void spin(const SpinContext& context, Spin& spin) const override;

    void updateSeries(const Spin& spin, FreeSpinSeries& series) const override;
    std::vector<int> choices(const Machine&, const FreeSpinSeries& series) const override;
    void choose(const Machine&, int spins, FreeSpinSeries& series) const override;
    int choiceNumber(const FreeSpinSeries& series) const override { return SeriesState(series.memory).dish; }
    PendingFreeSpins resumeSeries(const Machine& machine, FreeSpinSeries& series,
                                  Random& random) const override;
    bool isFeatureSpin(const Spin& spin) const override { return spin.featureStrips.front() > 0; }
    bool isValidMemory(const Machine&, const std::vector<int>& memory) const override;

  private:
    struct Dish {
        int spins;
        int multiplier;  // multiplies wins that include a wild
        int redPackets;  // win of the red packets, times the total bet
        int bonusBetRedPackets;
    };

    // Data that a free-spin series remembers.
    struct SeriesState {
        int dish = 0;     // number of the chosen dish from 1, 0 = not chosen
        int pending = 0;  // free-spin series that were won, but whose dish is not chosen yet

        explicit SeriesState(const std::vector<int>& memory) {
            if (memory.size() == 2) dish = memory[0], pending = memory[1];
        }
        void store(FreeSpinSeries& series) const { series.memory = {dish, pending}; }
    };

    int extraSpins(const FreeSpinSeries& series) const {
        return series.bet.lines == BONUS_BET ? bonusBetSpins_ : 0;
    }
    void draw(const SpinContext& context, std::vector<int>& grid) const;
    void payWays(const SpinContext& context, int wildMultiplier, Spin& spin) const;
    void payWay(const SpinContext& context, int number, int run, int wildMultiplier, Spin& spin) const;
    void openRedPackets(const SpinContext& context, const Dish& dish, Spin& spin) const;

    std::vector<int> credits_;  // by number of bought reels
    int bonusBetFactor_ = 1;    // factor by which the bonus bet raises the cost of a spin
    int bonusBetSpins_ = 0;     // additional free spins per dish
    int bonusBetDraws_ = 1;     // attempts per spin to win free spins
    std::vector<Dish> dishes_;
};

const bool registered = MachineTypes::all().add<TownRules>(12);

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
    if (machine.columns != REELS || machine.rows != ROWS) return "the machine needs five reels of three rows";
    if (machine.symbolCount <= RED_PACKET)
        return "symbol " + std::to_string(RED_PACKET) + ", the red packet, is not defined";
    if (dishes_.empty()) return "\"FreeSpinChoices\" is empty";
    if (hasWildOnFirstReel(machine)) return "the first reel must not have wilds";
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

void TownRules::spin(const SpinContext& context, Spin& spin) const {
    draw(context, spin.reels);
    if (scatterRun(context.machine, spin.reels) >= MIN_SCATTERS_FOR_FREE_SPINS) {
        spin.freeSpins = 1;  // the chosen dish sets the number
        spin.scatterWin = context.machine.scatterPay * context.bet.total;
    }
    spin.featureStrips = {0, 0};
    const int dish = context.series.open ? choiceNumber(context.series) : 0;
    if (dish == 0) return payWays(context, 1, spin);
    const Dish& chosen = dishes_[static_cast<std::size_t>(dish - 1)];
    payWays(context, chosen.multiplier, spin);
    openRedPackets(context, chosen, spin);
}

// With the bonus bet, paid spins draw again if the grid wins no free spins.
void TownRules::draw(const SpinContext& context, std::vector<int>& grid) const {
    const bool hasBonusBet = context.bet.lines == BONUS_BET && !context.series.open && !context.forced;
    int draws = hasBonusBet ? bonusBetDraws_ : 1;
    do drawGrid(context, grid);
    while (--draws > 0 && scatterRun(context.machine, grid) < MIN_SCATTERS_FOR_FREE_SPINS);
}

void TownRules::payWays(const SpinContext& context, int wildMultiplier, Spin& spin) const {
    const int boughtReels = std::min(context.bet.lines, REELS);
    std::array<int, ROWS> runs{};  // by row on the first reel
    for (int row = 0; row < ROWS; ++row)
        runs[static_cast<std::size_t>(row)] = longestRun(row, boughtReels, context.machine, spin.reels);
    const int ways = countWays(std::min(boughtReels, std::ranges::max(runs)));
    for (int number = 0; number < ways; ++number) {
        const Way& way = WAYS[static_cast<std::size_t>(number)];
        const int run = runs[static_cast<std::size_t>(way[0])];
        // Ways that differ only after the run count as one.
        if (number >= countWays(run) || runLength(way, context.machine, spin.reels) < run) continue;
        payWay(context, number, run, wildMultiplier, spin);
    }
}

void TownRules::payWay(const SpinContext& context, int number, int run, int wildMultiplier,
                       Spin& spin) const {
    const Way& way = WAYS[static_cast<std::size_t>(number)];
    bool hasWild = false;
    for (int reel = 0; reel < run; ++reel)
        hasWild = hasWild || symbolOn(way, reel, spin.reels) == context.machine.wild;
    const auto symbol = static_cast<std::size_t>(symbolOn(way, 0, spin.reels));
    const int factor = hasWild ? wildMultiplier : 1;
    const Chips payout =
        context.machine.pays[symbol][static_cast<std::size_t>(run)] * factor * context.bet.lineBet;
    if (payout == 0) return;
    spin.lines.push_back({number, run, payout});
    spin.win += payout;
    if (factor > 1) spin.featureStrips[1] = factor;
}

// Pays the red packets if both the first and the last reel show one.
void TownRules::openRedPackets(const SpinContext& context, const Dish& dish, Spin& spin) const {
    for (const int reel : {0, REELS - 1})
        if (!isSymbolOnReel(context.machine, spin.reels, reel, RED_PACKET)) return;
    spin.featureStrips[0] = context.bet.lines == BONUS_BET ? dish.bonusBetRedPackets : dish.redPackets;
    spin.win += spin.featureStrips[0] * context.bet.total;
}

// ---- free spins ------------------------------------------------------------------------------------------

void TownRules::updateSeries(const Spin& spin, FreeSpinSeries& series) const {
    SeriesState state(series.memory);
    if (spin.freeSpins > 0) ++state.pending;
    if (series.left == 0 && state.pending > 0) {
        state.dish = 0;
        series.canChoose = true;
    }
    state.store(series);
}

std::vector<int> TownRules::choices(const Machine&, const FreeSpinSeries& series) const {
    std::vector<int> spins;
    for (const Dish& dish : dishes_) spins.push_back(dish.spins + extraSpins(series));
    return spins;
}

void TownRules::choose(const Machine& machine, int spins, FreeSpinSeries& series) const {
    const auto offers = choices(machine, series);
    SeriesState state(series.memory);
    // The player can change the dish until the next free spin, so only the first choice uses up a pending
    // series.
    if (state.dish == 0) state.pending = std::max(state.pending - 1, 0);
    state.dish = static_cast<int>(std::find(offers.begin(), offers.end(), spins) - offers.begin()) + 1;
    state.store(series);
    series.left = spins;
}

// The client asks for the next dish by itself. For that it needs the number of pending series, and the
// additional free spins if the bonus bet has won them.
PendingFreeSpins TownRules::resumeSeries(const Machine& machine, FreeSpinSeries& series,
                                         Random& random) const {
    PendingFreeSpins pending = MachineRules::resumeSeries(machine, series, random);
    pending.featureStrips = {SeriesState(series.memory).pending, extraSpins(series)};
    return pending;
}

bool TownRules::isValidMemory(const Machine&, const std::vector<int>& memory) const {
    constexpr int MAX_PENDING = 100;
    if (memory.empty()) return true;
    const SeriesState state(memory);
    return memory.size() == 2 && state.dish >= 0 && state.dish <= static_cast<int>(dishes_.size()) &&
           state.pending >= 0 && state.pending <= MAX_PENDING;
}

}  // namespace

}  // namespace server
