/*
 * Checks the text helpers: filling placeholders, shortening without splitting a character or word,
 * and writing chip amounts in full and in brief.
 */
#include <gtest/gtest.h>

#include "Common/GameUtil.h"
#include "host/platform/ScriptProxy.h"

namespace slots {

TEST(TextTest, ArgumentsReplaceTheirPlaceholders) {
    struct Case {
        const char* format;
        std::vector<std::string> args;
        const char* result;
    };
    // Both %s and %d take the next argument as text. Inserted text is not searched again, a
    // surplus argument is dropped, and other percent signs stay.
    const Case cases[] = {
        {"Slots/%s/resources/animation%d", {"slotFarm", "9"}, "Slots/slotFarm/resources/animation9"},
        {"%s and %s", {"%s", "x", "surplus"}, "%s and x"},
        {"%n %x 100%", {"1"}, "%n %x 100%"},
    };
    for (const Case& c : cases) EXPECT_EQ(formatText(c.format, c.args), c.result) << c.format;
}

TEST(TextTest, CutTextEndsWithWholeCharacters) {
    // The first letter takes two bytes, so 3 bytes hold two letters and 1 byte holds none.
    EXPECT_EQ(truncateUtf8("Élodie", 3), "Él");
    EXPECT_EQ(truncateUtf8("Élodie", 1), "");
    EXPECT_EQ(truncateUtf8("Ana", 9), "Ana");
}

TEST(TextTest, ShortenedNamesEndWithAWholeWord) {
    constexpr auto shorten = host::ScriptProxy::truncationString;
    EXPECT_EQ(shorten("Happy Farm", 7), "Happy");
    EXPECT_EQ(shorten("Pharaoh's Night", 9), "Pharaoh's");
    // There is no earlier word to fall back on, so the first word itself is cut at the limit.
    EXPECT_EQ(shorten("Enchanted Wood", 7), "Enchant");
    EXPECT_EQ(shorten("Pirate Cove", 13), "Pirate Cove");
}

TEST(TextTest, FormatsChips) {
    struct Case {
        Chips chips;
        const char* full;
        const char* brief;
    };
    // Exact thousands have no decimals, and others are cut, not rounded: 999,999 gives 999.99K.
    // Billions are the largest unit, and negative amounts are not abbreviated.
    const Case cases[] = {{0, "0", "0"},
                          {999, "999", "999"},
                          {1000, "1,000", "1K"},
                          {1500, "1,500", "1.50K"},
                          {999'999, "999,999", "999.99K"},
                          {1'000'005, "1,000,005", "1.00M"},
                          {2'500'000'000, "2,500,000,000", "2.50B"},
                          {1'000'000'000'000, "1,000,000,000,000", "1000B"},
                          {-1234, "-1,234", "-1234"}};
    for (const Case& c : cases) {
        EXPECT_EQ(GameUtil::formatNumberWithFormat(c.chips), c.full);
        EXPECT_EQ(GameUtil::getFormatChips(c.chips), c.brief);
    }
    // With one decimal the result is rounded up, unlike the two-decimal case of 999,999.
    EXPECT_EQ(GameUtil::getFormatChips(1999, 1), "2.0K");
}

}  // namespace slots
