#include "Slots/App/View/Panda/SlotsPandaLetters.h"

#include <gtest/gtest.h>

namespace slots {
namespace {

using Letters = std::vector<int>;

TEST(PandaLetters, LetterCountsOnlyInItsOwnColumn) {
    struct Case {
        Letters letters;
        int column;
        std::optional<Cell> cell;
    };
    const Case cases[] = {
        {{0, 11, -1, 8, 4}, 1, Cell{1, 1}},
        {{0, 11, -1, 8, 4}, 2, Cell{2, 3}},
        {{0, 11, -1, 8, 4}, 3, {}},
        {{0, 11, -1, 8, 4}, 4, Cell{4, 2}},
        {{1, 11, -1, 8, 4}, 1, {}},   // cell 1 is in column 2
        {{15, 11, -1, 8, 4}, 1, {}},  // cell 15 is below the three rows
        {{0, 11, 2, 8}, 1, {}},       // fewer letters than columns
        {{}, 1, {}},
    };
    for (const Case& each : cases) {
        EXPECT_EQ(SlotsPandaLetters::cellOf(each.letters, each.column, 3), each.cell)
            << testing::PrintToString(each.letters) << " column " << each.column;
    }
}

TEST(PandaLetters, WordGrowsWhileNoLetterIsMissing) {
    EXPECT_TRUE(SlotsPandaLetters::canCompleteWord({0, 1, 2, -1, 4}, 3));
    EXPECT_FALSE(SlotsPandaLetters::canCompleteWord({0, 1, 2, -1, 4}, 4));
    EXPECT_FALSE(SlotsPandaLetters::canCompleteWord({0, 1}, 3));
}

TEST(PandaLetters, SymbolsUnderLettersAreListedOnce) {
    const std::vector<int> result{14, 3, 15, 14, 0};
    EXPECT_EQ(SlotsPandaLetters::symbolsUnder({0, -1, 2, 3, 99}, result), (std::vector<int>{14, 15}));
}

}  // namespace
}  // namespace slots
