// Rules of free spins: sticky wilds, growing strips, doubling queens, and the game that picks their number.
#include <gmock/gmock.h>

#include "server/machine/MachineRules.h"
#include "server/machine/PickSequence.h"
#include "server/machine/Reels.h"

namespace server {
namespace {

using testing::ElementsAre;

constexpr int STICKY = 2, LION = 4, ROSE_QUEEN = 13;
constexpr int WILD = 9, SCATTER = 11;

class FreeSpinRules : public testing::Test {
  protected:
    void open(int type, Strips strips, int rows) {
        machine.strips = std::move(strips);
        machine.columns = static_cast<int>(machine.strips.size());
        machine.rows = rows;
        machine.wild = WILD;
        machine.scatter = SCATTER;
        machine.symbolCount = 12;
        machine.freeSpins = 10;
        machine.pays.assign(12, {});
        machine.pays[1] = {0, 0, 0, 5};
        machine.lines = {std::vector<int>(machine.strips.size(), 0)};
        machine.lineCounts = {1};
        machine.rules = (*MachineTypes::all().find(type))();
        bet.lineBet = bet.total = 10;
        bet.lines = 1;
    }
    Spin freeSpin(const ForcedOutcome& forced) {
        ++series.played;
        return play(forced);
    }
    Spin play(const ForcedOutcome& forced) {
        Spin spin;
        machine.rules->spin({machine, bet, series, random, &forced}, spin);
        return spin;
    }
    static ForcedOutcome stops(std::vector<int> stops) {
        ForcedOutcome forced;
        forced.stops = std::move(stops);
        return forced;
    }

    Machine machine;
    Bet bet;
    FreeSpinSeries series;
    Random random{1};
};

TEST_F(FreeSpinRules, StickyWildsStayUntilTheSeriesEnds) {
    open(STICKY, {{1, 2}, {3, WILD}, {1, 2}}, 1);
    EXPECT_EQ(play(stops({0, 1, 0})).win, 50);
    EXPECT_EQ(play(stops({0, 0, 0})).win, 0) << "wilds do not stay after paid spins";

    series.open = true;
    freeSpin(stops({0, 1, 0}));
    const Spin next = freeSpin(stops({0, 0, 0}));
    EXPECT_EQ(next.win, 50);
    EXPECT_THAT(next.featureStrips, ElementsAre(1));
    EXPECT_THAT(machine.rules->resumeSeries(machine, series, random).featureStrips, ElementsAre(1));
    EXPECT_TRUE(machine.rules->isValidMemory(machine, series.memory));
    EXPECT_FALSE(machine.rules->isValidMemory(machine, {3}));
}

TEST_F(FreeSpinRules, LionStripsGrowByAWildWithEachFreeSpin) {
    open(LION, {{1, 2}, {3, 4}, {1, 2}}, 1);
    series.open = true;
    EXPECT_EQ(freeSpin(stops({0, 2, 2})).win, 50) << "a wild is added at the end of each strip";
    EXPECT_EQ(freeSpin(stops({0, 3, 3})).win, 50);
}

TEST_F(FreeSpinRules, EachQueenDoublesItsLines) {
    open(ROSE_QUEEN, {{1, 1, 1}, {1, 1, 1}, {1, 1, 1}}, 3);
    machine.pays[WILD] = {0, 0, 0, 15};
    const auto line = [this](int first, int second, int third) {
        ForcedOutcome forced;
        forced.grid = {first, second, third, 2, 3, 4, 5, 6, 7};
        return play(forced).win;
    };
    EXPECT_EQ(line(1, WILD, 1), 50);
    EXPECT_EQ(line(WILD, WILD, WILD), 150);
    series.open = true;
    EXPECT_EQ(line(1, 1, 1), 50);
    EXPECT_EQ(line(1, WILD, 1), 100);
    EXPECT_EQ(line(WILD, WILD, 1), 200);
    EXPECT_EQ(line(WILD, WILD, WILD), 200)
        << "one wild counts as the best symbol, the other two double the win";
}

TEST_F(FreeSpinRules, AllWildSpinsFollowTheirOdds) {
    open(ROSE_QUEEN, {{1, 2, 3}, {1, 2, 3}, {1, 2, 3}}, 3);
    const auto rules = (*MachineTypes::all().find(ROSE_QUEEN))();
    rules->read({{"Server", {{"courtOdds", 4}}}});
    int allWildSpins = 0;
    for (int i = 0; i < 4000; ++i) {
        Spin spin;
        rules->spin({machine, bet, series, random}, spin);
        allWildSpins += std::ranges::count(spin.reels, WILD) == 9;
    }
    EXPECT_NEAR(allWildSpins, 1000, 150);
}

TEST_F(FreeSpinRules, StripsMustHoldWholeQueens) {
    const std::vector<std::pair<std::vector<int>, bool>> strips = {
        {{1, WILD, WILD, WILD, 2}, true},
        {{WILD, 1, 2, WILD, WILD}, true},  // the strip is a ring
        {{1, WILD, WILD, 2}, false},
        {{WILD, WILD, WILD}, false},
    };
    for (const auto& [strip, isValid] : strips) {
        open(ROSE_QUEEN, {strip, {1, 2, 3}, {1, 2, 3}}, 3);
        EXPECT_EQ(machine.rules->check(machine).empty(), isValid) << testing::PrintToString(strip);
    }
}

TEST_F(FreeSpinRules, PicksAreKeptUntilThePlayerReturns) {
    open(ROSE_QUEEN, {{1, 2, 3}, {1, 2, 3}, {1, 2, 3}}, 3);
    Spin won;
    won.featureStrips = drawPicks(random);
    won.freeSpins = countPickedSpins(won.featureStrips);
    machine.rules->updateSeries(won, series);
    const auto pending = [&] { return machine.rules->resumeSeries(machine, series, random).featureStrips; };
    EXPECT_EQ(pending(), won.featureStrips);
    EXPECT_TRUE(machine.rules->isValidMemory(machine, series.memory)) << "the saved picks must be valid";
    --series.left;
    EXPECT_EQ(countPickedSpins(pending()), series.left);
}

TEST(PickSequence, CountsTheFreeSpinsOfThePicks) {
    EXPECT_EQ(countPickedSpins({2, 2, 3, 0, 4, 1, 5, 2, 3, 1, 4, 2, 5, 3}), 8);
    EXPECT_EQ(countPickedSpins({}), 0);
    Random random(7);
    for (int left = 1; left < 80; ++left) {
        const auto sequence = createPicksFor(left, random);
        EXPECT_EQ(countPickedSpins(sequence), left);
        EXPECT_EQ(sequence.size(), 14U);
        EXPECT_GT(countPickedSpins(drawPicks(random)), 0);
    }
}

}  // namespace
}  // namespace server
