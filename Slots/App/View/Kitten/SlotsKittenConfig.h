#pragma once

#include <optional>
#include <vector>

namespace slots {

// Definitions for the machines with friend symbols: friendly animals as tall as the reels. The order of
// SlotsKittenItemId matters: first the friend symbols, then the bonus symbol, which is tall too, then the
// symbols that fill one cell.
namespace SlotsKittenItemId {
enum Id : int { wawa, teddy, wesley, bonus, normal4, normal5, normal6, scatter = 11 };
}

constexpr bool isKittenFriend(int id) {
    return id < SlotsKittenItemId::bonus;
}
constexpr bool isKittenTall(int id) {
    return id <= SlotsKittenItemId::bonus;
}

// Returns the number of the animation for equal friend symbols side by side that span this many columns.
constexpr int SlotsKittenAnimationType(int columns) {
    return columns >= 3 && columns <= 5 ? columns - 1 : 1;
}

// Adjacent columns that show the same friend symbol, a symbol as tall as the reels. Columns count from 1.
struct SlotsKittenRun {
    int startColumn = 1;
    int count = 1;

    bool hasAnimation() const { return count >= 3; }
    friend bool operator==(SlotsKittenRun, SlotsKittenRun) = default;
};
// Returns the last run that begins in the first three columns, as far as these have friend symbols.
// `topSymbols` are the symbols of the top row, by column.
SlotsKittenRun findKittenRun(const std::vector<int>& topSymbols);

// Counters of the panel beside the reels. Friend symbols fill them before free spins.
enum class SlotsKittenCounter { multiplier, spin, scatter };
// Returns the counter that this friend symbol fills, or nothing for other symbols.
std::optional<SlotsKittenCounter> SlotsKittenFeatureType(int id);
// Returns the value of a counter after this many friend symbols.
int kittenCounterValue(SlotsKittenCounter counter, int friends);

}  // namespace slots
