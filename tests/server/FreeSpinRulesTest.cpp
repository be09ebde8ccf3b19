// Wilds that stay, grow or double in free spins, and the game in which free spins are picked.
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
        machine.symbols = 12;
        machine.freeSpins = 10;
        machine.pays.assign(12, {});
        machine.pays[1] = {0, 0, 0, 5};
        machine.lines = {std::vector<int>(machine.strips.size(), 0)};
        machine.lineCounts = {1};
        machine.rules = (*MachineTypes::all().find(type))();
        stake.bet = stake.total = 10;
        stake.lines = 1;
    }
    Spin freeSpin(const Forced& forced) {
        ++series.played;
        return play(forced);
    }
    Spin play(const Forced& forced) {
        Spin spin;
        machine.rules->spin({machine, stake, series, random, &forced}, spin);
        return spin;
    }
    static Forced stops(std::vector<int> stops) {
        Forced forced;
        forced.stops = std::move(stops);
        return forced;
    }

    Machine machine;
    Stake stake;
    Series series;
    Random random{1};
};

TEST_F(FreeSpinRules, StickyWildsStayUntilTheSeriesEnds) {
    open(STICKY, {{1, 2}, {3, WILD}, {1, 2}}, 1);
    EXPECT_EQ(play(stops({0, 1, 0})).win, 50);
    EXPECT_EQ(play(stops({0, 0, 0})).win, 0) << "nothing is pinned in paid spins";

    series.open = true;
    freeSpin(stops({0, 1, 0}));
    const Spin next = freeSpin(stops({0, 0, 0}));
    EXPECT_EQ(next.win, 50);
    EXPECT_THAT(next.featureStrips, ElementsAre(1));
    EXPECT_THAT(machine.rules->comeBack(machine, series, random).featureStrips, ElementsAre(1));
    EXPECT_TRUE(machine.rules->accepts(machine, series.memory));
    EXPECT_FALSE(machine.rules->accepts(machine, {3}));
}

TEST_F(FreeSpinRules, LionStripsGrowByAWildWithEachFreeSpin) {
    open(LION, {{1, 2}, {3, 4}, {1, 2}}, 1);
    series.open = true;
    EXPECT_EQ(freeSpin(stops({0, 2, 2})).win, 50) << "two wilds at the new ends";
    EXPECT_EQ(freeSpin(stops({0, 3, 3})).win, 50);
}

TEST_F(FreeSpinRules, QueensDoubleTheLinesThatTheyHelp) {
    open(ROSE_QUEEN, {{1, 1, 1}, {1, 1, 1}, {1, 1, 1}}, 3);
    machine.pays[WILD] = {0, 0, 0, 15};
    const auto line = [this](int first, int second, int third) {
        Forced forced;
        forced.grid = {first, second, third, 2, 3, 4, 5, 6, 7};
        return play(forced).win;
    };
    EXPECT_EQ(line(1, WILD, 1), 50);
    EXPECT_EQ(line(WILD, WILD, WILD), 150);
    series.open = true;
    EXPECT_EQ(line(1, 1, 1), 50);
    EXPECT_EQ(line(1, WILD, 1), 100);
    EXPECT_EQ(line(WILD, WILD, 1), 200);
    EXPECT_EQ(line(WILD, WILD, WILD), 200) << "as much as with the dearest symbol in place of one";
}

TEST_F(FreeSpinRules, AQueenTakesAllReelsAsOftenAsHerMachineSays) {
    open(ROSE_QUEEN, {{1, 2, 3}, {1, 2, 3}, {1, 2, 3}}, 3);
    const auto rules = (*MachineTypes::all().find(ROSE_QUEEN))();
    rules->read({{"Server", {{"courtOdds", 4}}}});
    int courts = 0;
    for (int i = 0; i < 4000; ++i) {
        Spin spin;
        rules->spin({machine, stake, series, random}, spin);
        courts += std::ranges::count(spin.reels, WILD) == 9;
    }
    EXPECT_NEAR(courts, 1000, 150);
}

TEST_F(FreeSpinRules, QueensStandWholeOnTheirStrips) {
    const std::vector<std::pair<std::vector<int>, bool>> strips = {
        {{1, WILD, WILD, WILD, 2}, true},
        {{WILD, 1, 2, WILD, WILD}, true},  // the strip is a ring
        {{1, WILD, WILD, 2}, false},
        {{WILD, WILD, WILD}, false},
    };
    for (const auto& [strip, sound] : strips) {
        open(ROSE_QUEEN, {strip, {1, 2, 3}, {1, 2, 3}}, 3);
        EXPECT_EQ(machine.rules->check(machine).empty(), sound) << testing::PrintToString(strip);
    }
}

TEST_F(FreeSpinRules, AQueensPicksWaitForThePlayerAsTheyWere) {
    open(ROSE_QUEEN, {{1, 2, 3}, {1, 2, 3}, {1, 2, 3}}, 3);
    Spin won;
    won.featureStrips = drawPicks(random);
    won.freeSpins = spinsOfPicks(won.featureStrips);
    machine.rules->book(won, series);
    const auto waiting = [&] { return machine.rules->comeBack(machine, series, random).featureStrips; };
    EXPECT_EQ(waiting(), won.featureStrips);
    EXPECT_TRUE(machine.rules->accepts(machine, series.memory)) << "the game is saved";
    --series.left;
    EXPECT_EQ(spinsOfPicks(waiting()), series.left);
}

TEST(PickSequence, GivesTheSameNumberAsThePlayersPicks) {
    EXPECT_EQ(spinsOfPicks({2, 2, 3, 0, 4, 1, 5, 2, 3, 1, 4, 2, 5, 3}), 8);
    EXPECT_EQ(spinsOfPicks({}), 0);
    Random random(7);
    for (int left = 1; left < 80; ++left) {
        const auto sequence = picksFor(left, random);
        EXPECT_EQ(spinsOfPicks(sequence), left);
        EXPECT_EQ(sequence.size(), 14U);
        EXPECT_GT(spinsOfPicks(drawPicks(random)), 0);
    }
}

}  // namespace
}  // namespace server
