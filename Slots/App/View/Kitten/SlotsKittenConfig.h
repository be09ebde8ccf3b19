#pragma once

#include <optional>
#include <vector>

namespace slots {

// The words that the machines with friends as tall as their reels share. In SlotsKittenItemId the order tells
// the kind: friends come first, then the bonus, which is tall too, then the symbols of one cell.
namespace SlotsKittenItemId {
enum Id : int { wawa, teddy, wesley, bonus, normal4, normal5, normal6, scatter = 11 };
}

constexpr bool isKittenFriend(int id) {
    return id < SlotsKittenItemId::bonus;
}
constexpr bool isKittenTall(int id) {
    return id <= SlotsKittenItemId::bonus;
}

// Number of a friend's animation that spans so many columns.
constexpr int SlotsKittenAnimationType(int columns) {
    return columns >= 3 && columns <= 5 ? columns - 1 : 1;
}

// Equal friends side by side, columns from 1.
struct SlotsKittenRun {
    int startColumn = 1;
    int count = 1;

    bool hasAnimation() const { return count >= 3; }
    friend bool operator==(SlotsKittenRun, SlotsKittenRun) = default;
};
// topSymbols: what stands in the top row, by column. A run begins in one of the first three columns.
SlotsKittenRun findKittenRun(const std::vector<int>& topSymbols);

// Counters of the side panel.
enum class SlotsKittenCounter { multiplier, spin, scatter };
// The one that the friend fills; the others fill none.
std::optional<SlotsKittenCounter> SlotsKittenFeatureType(int id);
// What a counter shows after so many friends.
int kittenCounterValue(SlotsKittenCounter counter, int friends);

}  // namespace slots
