#pragma once

#include <optional>
#include <vector>

namespace slots {

// Definitions shared by the machines whose friends (tall symbols) fill whole reels. The order of
// SlotsKittenItemId matters: first the friends, then the bonus, which is tall too, then the symbols of one
// cell.
namespace SlotsKittenItemId {
enum Id : int { wawa, teddy, wesley, bonus, normal4, normal5, normal6, scatter = 11 };
}

constexpr bool isKittenFriend(int id) {
    return id < SlotsKittenItemId::bonus;
}
constexpr bool isKittenTall(int id) {
    return id <= SlotsKittenItemId::bonus;
}

// Returns the number of a friend's animation that spans this many columns.
constexpr int SlotsKittenAnimationType(int columns) {
    return columns >= 3 && columns <= 5 ? columns - 1 : 1;
}

// Equal friends in adjacent columns. Columns count from 1.
struct SlotsKittenRun {
    int startColumn = 1;
    int count = 1;

    bool hasAnimation() const { return count >= 3; }
    friend bool operator==(SlotsKittenRun, SlotsKittenRun) = default;
};
// Returns the run that begins in one of the first three columns. `topSymbols` are the symbols of the top row,
// by column.
SlotsKittenRun findKittenRun(const std::vector<int>& topSymbols);

// Counters of the side panel.
enum class SlotsKittenCounter { multiplier, spin, scatter };
// Returns the counter that the friend fills, if any.
std::optional<SlotsKittenCounter> SlotsKittenFeatureType(int id);
// Returns the value of a counter after this many friends.
int kittenCounterValue(SlotsKittenCounter counter, int friends);

}  // namespace slots
