/*
 * Holds the bet and line count on the machine's offers and converts the bet when the ratio
 * changes. The lists must ascend, as the searches are binary, and offer has to come before choose,
 * which fits the values to them.
 */
#include "Slots/App/Controller/StateManager/SlotsStake.h"

#include <algorithm>
#include <numeric>

namespace slots {
namespace {

// Rounds up to the next offer, or down to the last: among 1, 5, 10, a choice of 3 becomes 5 and 50
// becomes 10.
template <class T>
void snap(const std::vector<T>& offers, T& choice) {
    if (offers.empty()) return;
    const auto found = std::ranges::lower_bound(offers, choice);
    choice = found == offers.end() ? offers.back() : *found;
}

template <class T>
void step(const std::vector<T>& offers, T& choice, int by) {
    if (offers.empty()) return;
    const auto count = static_cast<std::ptrdiff_t>(offers.size());
    const auto place = std::ranges::lower_bound(offers, choice) - offers.begin();
    // Adding count keeps a step back from going negative: (0 - 1 + 4) % 4 = 3.
    choice = offers[static_cast<std::size_t>((place + by + count) % count)];
}

}  // namespace

void SlotsStake::offer(std::vector<Chips> bets, std::vector<int> lines) {
    constexpr std::size_t HIGHEST_BET = 20;
    if (bets.empty()) {
        bets.resize(HIGHEST_BET);
        std::iota(bets.begin(), bets.end(), 1);
    }
    bets_ = std::move(bets);
    lineCounts_ = std::move(lines);
}

void SlotsStake::choose(Chips bet, int lines) {
    bet_ = bet;
    lines_ = lines;
    snap(bets_, bet_);
    snap(lineCounts_, lines_);
}

void SlotsStake::changeRatio(int ratio) {
    // Must be read while the old ratio still applies.
    const Chips before = bet();
    ratio_ = ratio;
    takeBetUpTo(before);
}

void SlotsStake::takeBetUpTo(Chips most) {
    // For 20 at ratio 4 the limit is 5, so offers 1, 3, 10 give 3. If even the lowest offer is
    // above the limit, it is taken anyway.
    const auto above = std::ranges::upper_bound(bets_, most / ratio_);
    bet_ = above == bets_.begin() ? bets_.front() : *std::prev(above);
}

void SlotsStake::fix(Chips bet, int lines) {
    bet_ = bet;
    lines_ = lines;
    ratio_ = 1;
}

void SlotsStake::stepBet(int by) {
    step(bets_, bet_, by);
}

void SlotsStake::stepLines(int by) {
    step(lineCounts_, lines_, by);
}

void SlotsStake::takeMostLines() {
    if (!lineCounts_.empty()) lines_ = lineCounts_.back();
}

}  // namespace slots
