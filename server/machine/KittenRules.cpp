#include <algorithm>
#include <array>
#include <numeric>
#include <stdexcept>

#include "server/machine/MachineRules.h"
#include "server/machine/Reels.h"

namespace server {

namespace {

// Symbols 0 to 2 are the friend symbols, which fill a whole reel. So does the bonus symbol, only on the last
// reel.
constexpr int FRIENDS = 3;
constexpr int MIN_RUN = 3;
constexpr int MIN_SCATTERS = 3;

constexpr int BONUS_PAY_SYMBOL = 2;

// Gifts that friend symbols have brought to the free-spin series. The client shows them beside the reels.
enum Memory { MULTIPLIER, SPINS, BONUS_PAY };

class KittenRules : public MachineRules {
  public:
    void read(const MachineJson& machineFile) override;
    std::string check(const Machine& machine) const override;
    void spin(const SpinContext& context, Spin& spin) const override;
    void updateSeries(const Spin& spin, FreeSpinSeries& series) const override;
    PendingFreeSpins resumeSeries(const Machine& machine, FreeSpinSeries& series,
                                  Random& random) const override;
    bool isValidMemory(const Machine& machine, const std::vector<int>& memory) const override;

  private:
    void drawTallSymbols(const SpinContext& context, std::vector<int>& grid) const;
    void payFriends(const SpinContext& context, int friendCount, Spin& spin) const;
    std::vector<int> giftsOf(const std::vector<int>& grid) const;

    std::vector<std::vector<int>> tallSymbolChances_;  // by reel and tall symbol, in percent
    // Pay for consecutive friend symbols of any kind, times the total bet.
    std::array<int, MAX_RUN + 1> friendRunPays_{};
    // Four friend symbols and the bonus symbol win free spins with a gift for each kind of friend symbol;
    // more symbols of a kind make its gift larger. Kind 0 gives the multiplier of all wins, kind 1 the number
    // of free spins, kind 2 what each symbol of this kind pays during them, in hundredths of the total bet.
    std::array<std::vector<int>, FRIENDS> gifts_;
    std::vector<int> lastReelMultipliers_;  // for a friend symbol on the last reel, with equal chances
};

const bool registered = MachineTypes::all().add<KittenRules>(7);

bool isFriend(int symbol) {
    return symbol < FRIENDS;
}

// Returns the chips that each friend symbol of the kind BONUS_PAY_SYMBOL pays during free spins.
Chips bonusPay(const std::vector<int>& gifts, const Bet& bet) {
    return gifts[BONUS_PAY] * bet.total / 100;
}

// Returns the number of consecutive reels with friend symbols, from the first reel on.
int countLeadingFriends(const Machine& machine, const std::vector<int>& grid) {
    int reels = 0;
    while (reels < machine.columns && isFriend(grid[static_cast<std::size_t>(reels)])) ++reels;
    return reels;
}

// Returns the pay for runs of equal friend symbols, times the total bet. The runs may begin on any reel.
int payOfEqualFriends(const Machine& machine, const std::vector<int>& grid, int friendCount) {
    int pay = 0;
    for (int from = 0, to = 0; from < friendCount; from = to) {
        const auto symbol = static_cast<std::size_t>(grid[static_cast<std::size_t>(from)]);
        while (to < friendCount && grid[static_cast<std::size_t>(to)] == static_cast<int>(symbol)) ++to;
        if (to - from >= MIN_RUN) pay += machine.pays[symbol][static_cast<std::size_t>(to - from)];
    }
    return pay;
}

// Fills the reels that have a tall symbol in the top row with this symbol.
void fillReels(const Machine& machine, std::vector<int>& grid) {
    const auto columns = static_cast<std::size_t>(machine.columns);
    for (std::size_t cell = columns; cell < grid.size(); ++cell)
        if (grid[cell % columns] <= machine.bonus) grid[cell] = grid[cell % columns];
}

void KittenRules::read(const MachineJson& machineFile) {
    const MachineJson& rules = machineFile.at("Server");
    tallSymbolChances_ = rules.at("tallSymbols").get<std::vector<std::vector<int>>>();
    lastReelMultipliers_ = rules.at("criticals").get<std::vector<int>>();
    gifts_ = rules.at("gifts").get<std::array<std::vector<int>, FRIENDS>>();
    const auto pays = rules.at("company").get<std::vector<int>>();
    if (pays.size() != 3)
        throw std::runtime_error("\"company\" needs three values, for runs of 3, 4 and 5 friends");
    std::ranges::copy(pays, friendRunPays_.begin() + MIN_RUN);
}

std::string KittenRules::check(const Machine& machine) const {
    if (machine.columns != 5 || machine.bonus != FRIENDS)
        return "the machine needs five reels and the bonus symbol " + std::to_string(FRIENDS);
    if (tallSymbolChances_.size() != 5 || lastReelMultipliers_.empty())
        return "\"tallSymbols\" needs a list for each of five reels, and \"criticals\" at least one value";
    for (const auto& reel : tallSymbolChances_) {
        const std::size_t kinds = &reel == &tallSymbolChances_.back() ? FRIENDS + 1 : FRIENDS;
        if (reel.size() != kinds || std::accumulate(reel.begin(), reel.end(), 0) > 100)
            return "each list in \"tallSymbols\" needs a chance for each tall symbol, at most 100 in total";
    }
    for (const auto& gifts : gifts_)
        if (gifts.size() != 5) return "each list in \"gifts\" needs five values";
    for (const auto& strip : machine.strips)
        if (std::ranges::any_of(strip, [&](int symbol) { return symbol <= machine.bonus; }))
            return "\"tableStrip\" must not contain tall symbols";
    return MachineRules::check(machine);
}

void KittenRules::drawTallSymbols(const SpinContext& context, std::vector<int>& grid) const {
    for (std::size_t reel = 0; reel < tallSymbolChances_.size(); ++reel) {
        int draw = context.random.below(100);
        for (std::size_t symbol = 0; symbol < tallSymbolChances_[reel].size() && draw >= 0; ++symbol) {
            draw -= tallSymbolChances_[reel][symbol];
            if (draw < 0) grid[reel] = static_cast<int>(symbol);
        }
    }
}

void KittenRules::spin(const SpinContext& context, Spin& spin) const {
    const Machine& machine = context.machine;
    drawGrid(context, spin.reels);
    if (!context.forced) drawTallSymbols(context, spin.reels);
    fillReels(machine, spin.reels);

    const int friendCount = countLeadingFriends(machine, spin.reels);
    if (isFriend(spin.reels[4])) spin.featureMode = context.random.pick(lastReelMultipliers_);
    if (friendCount >= MIN_RUN)
        payFriends(context, friendCount, spin);
    else if (friendCount == 0)
        addLineWins(context, spin.reels, spin);

    const int scatters = std::min(countSymbol(spin.reels, machine.scatter), MAX_RUN);
    if (scatters >= MIN_SCATTERS)
        spin.scatterWin =
            machine.pays[static_cast<std::size_t>(machine.scatter)][static_cast<std::size_t>(scatters)] *
            context.bet.total;
    if (const auto& gifts = context.series.memory; !gifts.empty()) {
        spin.scatterWin += bonusPay(gifts, context.bet) *
                           std::count(spin.reels.begin(), spin.reels.begin() + 5, BONUS_PAY_SYMBOL);
        spin.scatterWin *= gifts[MULTIPLIER];
        multiplyWins(gifts[MULTIPLIER], spin);
    }
    if (friendCount == 4 && spin.reels[4] == machine.bonus) {
        spin.featureStrips = giftsOf(spin.reels);
        spin.freeSpins = spin.featureStrips[SPINS];
    }
}

std::vector<int> KittenRules::giftsOf(const std::vector<int>& grid) const {
    std::vector<int> gifts;
    for (int symbol = 0; symbol < FRIENDS; ++symbol) {
        const auto count = std::count(grid.begin(), grid.begin() + 4, symbol);
        gifts.push_back(gifts_[static_cast<std::size_t>(symbol)][static_cast<std::size_t>(count)]);
    }
    return gifts;
}

// Adds one win for all friend symbols, shown on the line along the top row.
void KittenRules::payFriends(const SpinContext& context, int friendCount, Spin& spin) const {
    const int pay = friendRunPays_[static_cast<std::size_t>(friendCount)] +
                    payOfEqualFriends(context.machine, spin.reels, friendCount);
    const int lastReelMultiplier = friendCount == context.machine.columns ? spin.featureMode.value_or(1) : 1;
    spin.win = pay * lastReelMultiplier * context.bet.total;
    spin.lines = {{0, friendCount, spin.win}};
}

void KittenRules::updateSeries(const Spin& spin, FreeSpinSeries& series) const {
    MachineRules::updateSeries(spin, series);
    if (spin.freeSpins > 0) series.memory = giftsOf(spin.reels);  // replaces the previous gifts
}

PendingFreeSpins KittenRules::resumeSeries(const Machine& machine, FreeSpinSeries& series,
                                           Random& random) const {
    PendingFreeSpins pending = MachineRules::resumeSeries(machine, series, random);
    if (!series.memory.empty()) pending.featureStrips = series.memory;  // empty if the saved data was invalid
    return pending;
}

bool KittenRules::isValidMemory(const Machine&, const std::vector<int>& memory) const {
    if (memory.empty()) return true;
    if (memory.size() != gifts_.size()) return false;
    const auto isGift = [&](std::size_t kind) { return std::ranges::count(gifts_[kind], memory[kind]) > 0; };
    // Doesn't check the remembered number of free spins, because the series has its own counter.
    return isGift(MULTIPLIER) && isGift(BONUS_PAY);
}

}  // namespace

}  // namespace server
