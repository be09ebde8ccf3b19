/*
 * Selects a line bet and a line count from ascending lists of offers. setOptions replaces the
 * lists but leaves the current choice alone, so choose has to follow it. The list of bets is never
 * empty, whereas the list of line counts may be.
 */
#include "Slots/App/Controller/StateManager/SlotsBetSelection.h"

#include <algorithm>
#include <numeric>

namespace slots {
namespace {

// Returns the index of the lowest offer that is not below the choice, or of the last offer.
template <class T>
std::size_t optionIndex(const std::vector<T>& offers, T choice) {
    // Needs a list with at least one offer, as size() - 1 would wrap around on an empty one.
    const auto place = std::ranges::lower_bound(offers, choice) - offers.begin();
    return std::min(static_cast<std::size_t>(place), offers.size() - 1);
}

template <class T>
void step(const std::vector<T>& offers, T& choice, bool isUp) {
    if (offers.empty()) return;
    // Adding size() - 1 steps back without a negative index: with 4 offers, index 0 goes to (0 +
    // 3) % 4 = 3.
    choice = offers[(optionIndex(offers, choice) + (isUp ? 1 : offers.size() - 1)) % offers.size()];
}

}  // namespace

void SlotsBetSelection::setOptions(std::vector<Chips> bets, std::vector<int> lines) {
    constexpr std::size_t MAX_DEFAULT_BET = 20;
    if (bets.empty()) {
        bets.resize(MAX_DEFAULT_BET);
        std::iota(bets.begin(), bets.end(), 1);
    }
    bets_ = std::move(bets);
    lineCounts_ = std::move(lines);
}

void SlotsBetSelection::choose(Chips bet, int lines) {
    // With offers 5 and 10, a bet of 7 becomes 10 and a bet of 50 stays 50.
    bet_ = std::max(bet, bets_[optionIndex(bets_, bet)]);
    lines_ = lineCounts_.empty() ? lines : lineCounts_[optionIndex(lineCounts_, lines)];
}

void SlotsBetSelection::setFixed(Chips bet, int lines) {
    bet_ = bet;
    lines_ = lines;
    ratio_ = 1;
}

void SlotsBetSelection::addBet() {
    step(bets_, bet_, true);
}

void SlotsBetSelection::subBet() {
    step(bets_, bet_, false);
}

void SlotsBetSelection::addLine() {
    step(lineCounts_, lines_, true);
}

void SlotsBetSelection::subLine() {
    step(lineCounts_, lines_, false);
}

void SlotsBetSelection::betMax() {
    selectMaxLines();
    bet_ = std::max(bet_, bets_.back());
}

void SlotsBetSelection::selectMaxLines() {
    if (!lineCounts_.empty()) lines_ = lineCounts_.back();
}

}  // namespace slots
