// Tests of the machines on which five letters, one per reel, form a word. The symbols that have the letters
// become wild.
#include <gtest/gtest.h>

#include "server/machine/MachineRules.h"

namespace server {
namespace {

constexpr int WILD = 3, SCATTER = 4;

class PandaRules : public testing::Test {
  protected:
    PandaRules() {
        machine.columns = 5;
        machine.rows = 1;
        machine.symbolCount = 5;
        machine.wild = WILD;
        machine.scatter = SCATTER;
        machine.freeSpins = 6;
        machine.scatterPay = 2;
        machine.lines = {{0, 0, 0, 0, 0}};
        machine.lineCounts = {1};
        machine.strips.assign(5, {0, 1, 2, WILD, SCATTER});
        machine.pays = {{0, 0, 0, 1, 2, 3}, {0, 0, 0, 4, 5, 6}, {0, 0, 0, 7, 8, 9}, {0, 0, 0, 5, 5, 5}, {}};
        rules->read({{"Server", {{"letterChances", {100, 100, 100, 100, 100}}, {"letterSymbols", {1, 2}}}}});
    }

    Spin play(const std::vector<int>& grid) {
        ForcedOutcome forced;
        forced.grid = grid;
        Spin spin;
        rules->spin({machine, bet, series, random, &forced}, spin);
        return spin;
    }

    void openSeries() {
        series = {};
        series.open = true;
    }

    std::shared_ptr<MachineRules> rules = (*MachineTypes::all().find(8))();
    Machine machine;
    Bet bet{.lineBet = 10, .lines = 1, .total = 10};
    FreeSpinSeries series;
    Random random{1};
};

TEST_F(PandaRules, CompleteWordAwardsFreeSpinsWithWildSymbols) {
    struct Case {
        std::vector<int> grid, letters;
        int freeSpins;
        std::vector<int> wilds;  // of the free spins that this spin wins
    };
    const Case cases[] = {
        {{2, 1, 2, 1, 1}, {0, 1, 2, 3, 4}, 6, {1, 2}},
        {{2, 2, 2, 2, 2}, {0, 1, 2, 3, 4}, 6, {2}},
        {{0, 1, 2, 1, 2}, {-1, 1, 2, 3, 4}, 0, {}},
        {{2, WILD, SCATTER, 0, 1}, {0, -1, -1, -1, 4}, 0, {}},
    };
    for (const Case& each : cases) {
        SCOPED_TRACE(testing::PrintToString(each.grid));
        openSeries();
        const Spin spin = play(each.grid);
        EXPECT_EQ(spin.featureStrips, each.letters);
        EXPECT_EQ(spin.freeSpins, each.freeSpins);
        rules->updateSeries(spin, series);
        EXPECT_EQ(series.memory, each.wilds);
        EXPECT_EQ(series.left, each.freeSpins);
    }
}

TEST_F(PandaRules, FreeSpinsPayWithTheSymbolsOfAllWordsWild) {
    EXPECT_EQ(play({0, 2, 0, 0, 1}).win, 0);
    openSeries();
    rules->updateSeries(play({2, 2, 2, 2, 2}), series);
    const Spin spin = play({0, 2, 0, 0, 1});
    EXPECT_EQ(spin.win, 20);      // four of symbol 0
    EXPECT_EQ(spin.reels[1], 2);  // wild symbols keep their picture
    EXPECT_EQ(play({2, 2, 2, 0, 1}).win, 70) << "four of symbol 0 would pay 20";
    EXPECT_EQ(play({WILD, WILD, WILD, 0, 1}).win, 50) << "four of symbol 0 would pay 20";
    rules->updateSeries(play({1, 1, 1, 1, 1}), series);  // another word
    EXPECT_EQ(play({1, WILD, 2, 1, 1}).win, 90) << "wild symbols also pay as themselves";
    EXPECT_EQ(series.left, 12);
    EXPECT_EQ(rules->resumeSeries(machine, series, random).featureStrips, (std::vector<int>{1, 2}));
}

TEST_F(PandaRules, SavedWildSymbolsAreChecked) {
    EXPECT_TRUE(rules->isValidMemory(machine, {1, 2}));
    for (const int wrong : {0, WILD, SCATTER, -1, 99}) EXPECT_FALSE(rules->isValidMemory(machine, {wrong}));
}

}  // namespace
}  // namespace server
