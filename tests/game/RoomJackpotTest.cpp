/*
 * Checks how a room's jackpot counters combine server reports, steady growth over time and queued
 * winners. A counter climbs by its own amount per interval through tick, and a report mostly sets
 * where it heads next. Winners wait in a queue that checkJackpotWinner starts and endPresentation
 * advances, covering the counter meanwhile.
 */
#include <gtest/gtest.h>

#include "Slots/App/View/Public/SlotsRoomJackpotValues.h"

namespace slots {

JackpotWinner winnerOf(int level, Chips win) {
    JackpotWinner winner;
    winner.jackpotLevel = level;
    winner.jackpotWin = win;
    return winner;
}

TEST(RoomJackpotTest, CounterGrowsBetweenReportsAndDropsOnlyWhenWon) {
    struct Case {
        Chips report;
        Chips atOnce, afterInterval;
    };
    // In each case, the counter has risen from 100,000 to 105,000.
    for (const Case& c : {Case{104'000, 105'000, 109'000}, Case{100'000, 105'000, 105'000},
                          Case{99'999, 99'999, 104'999}, Case{120'000, 105'000, 125'000}}) {
        SlotsRoomJackpotValues jackpot(30, {5000});
        EXPECT_FALSE(jackpot.shownValue(1));
        jackpot.setJackpotValue(1, 100'000, false);
        EXPECT_EQ(jackpot.shownValue(1), 100'000);
        jackpot.tick(30);
        // The next target is the report plus 5,000, so 104,000 leaves 105,000 standing and leads
        // to 109,000. Only 99,999, below the earlier report of 100,000, takes effect at once.
        jackpot.setJackpotValue(1, c.report, false);
        EXPECT_EQ(jackpot.shownValue(1), c.atOnce) << c.report;
        jackpot.tick(30);
        EXPECT_EQ(jackpot.shownValue(1), c.afterInterval) << c.report;
    }
}

TEST(RoomJackpotTest, CountersShowAmountsOfWinnersOneAfterAnother) {
    SlotsRoomJackpotValues jackpot(30, {5000, 5000});
    jackpot.setJackpotValue(1, 1000, true);
    jackpot.setJackpotValue(2, 2000, true);
    jackpot.addWinner(winnerOf(0, 11));  // a room without a level
    jackpot.addWinner(winnerOf(3, 22));  // a level that the room does not have
    jackpot.addWinner(winnerOf(1, 33));

    struct Shown {
        Chips first, second;
    };
    // Level 0 lands on the first counter and level 3 on the last. A counter shows its earliest
    // waiting winner even before that winner's turn, hence 33 beside 22.
    for (const Shown& shown : {Shown{11, 22}, Shown{33, 22}, Shown{33, 2000}}) {
        ASSERT_TRUE(jackpot.checkJackpotWinner());
        EXPECT_EQ(jackpot.shownValue(1), shown.first);
        EXPECT_EQ(jackpot.shownValue(2), shown.second);
        jackpot.endPresentation();
    }
    EXPECT_FALSE(jackpot.checkJackpotWinner());
    EXPECT_EQ(jackpot.shownValue(1), 1000);
}

}  // namespace slots
