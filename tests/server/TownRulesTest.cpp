// Ways instead of lines, and free spins that are chosen as dishes.
#include <gmock/gmock.h>

#include "server/machine/Catalogue.h"
#include "server/machine/MachineRules.h"
#include "tests/server/Client.h"

namespace server {
namespace {

using testing::ElementsAre;

constexpr int TOWN = 65;
constexpr int PEPPER = 5, RED_PACKET = 6, SCATTER = 11, WILD = 12;

// Calls the rules of the machine directly, without a server. `series` and `random` live as long as
// the test, so a choice of free spins affects all later calls of play().
class TownRules : public testing::Test {
  protected:
    TownRules() { bet.lineBet = 10; }

    // Returns a grid without wins, with `symbol` on these cells: (reel, row) from 1.
    static std::vector<int> gridWith(int symbol, const std::vector<std::pair<int, int>>& cells) {
        std::vector<int> grid = {0, 2, 3, 4, 0, 1, 4, 2, 3, 1, 7, 8, 9, 10, 7};
        // The grid is stored row by row with five reels each: reel 3, row 2 is index 2 + 5 = 7.
        for (const auto& [reel, row] : cells)
            grid[static_cast<std::size_t>(reel - 1 + (row - 1) * 5)] = symbol;
        return grid;
    }
    // `lines` carries the number of reels played, from which the rules derive the price: five
    // reels cost 25 credits, with a line bet of 10 a total of 250.
    Spin play(std::vector<int> grid, int reels = 5) {
        bet.lines = reels;
        bet.total = bet.lineBet * machine.rules->credits(machine, reels);
        ForcedOutcome forced;
        forced.grid = std::move(grid);
        Spin spin;
        machine.rules->spin({machine, bet, series, random, &forced}, spin);
        return spin;
    }

    const Catalogue catalogue{ASSETS_FOLDER};
    // Refers into the catalogue, which must therefore be declared first. The machine must exist,
    // as the result of find() isn't checked.
    const Machine& machine = *catalogue.find(TOWN);
    Bet bet;
    FreeSpinSeries series;
    // A fixed seed makes every run repeat the same numbers.
    Random random{3};
};

// Five reels with three rows have 3^5 = 243 ways. On reels that aren't paid for, only the middle
// row counts.
TEST_F(TownRules, EveryPathFromTheFirstReelIsAWay) {
    struct Case {
        std::vector<std::pair<int, int>> cells;
        int reels;
        std::vector<std::pair<int, int>> ways;  // number from 1, and length of the run
    };
    // Four peppers in the upper row are a run of 4 if four reels are played, but of 3 with three
    // reels, because the fourth then counts in the middle row only. The last case has two peppers
    // on the first reel, one on the second and two on the third: 2 * 1 * 2 = 4 ways.
    const Case cases[] = {
        {{{1, 2}, {2, 2}, {3, 2}}, 1, {{2, 3}}},
        {{{1, 1}, {2, 1}, {3, 2}}, 5, {{4, 3}}},
        {{{1, 1}, {2, 1}, {3, 2}}, 1, {}},  // on the second reel, only the middle row counts
        {{{1, 1}, {2, 3}, {3, 2}}, 2, {{5, 3}}},
        {{{1, 1}, {2, 1}, {3, 1}}, 3, {{10, 3}}},
        {{{1, 1}, {2, 1}, {3, 1}, {4, 1}}, 4, {{28, 4}}},
        {{{1, 1}, {2, 1}, {3, 1}, {4, 1}}, 3, {{10, 3}}},
        {{{1, 1}, {2, 1}, {3, 1}, {4, 1}, {5, 1}}, 5, {{82, 5}}},
        {{{1, 3}, {2, 3}, {3, 3}, {4, 3}, {5, 3}}, 5, {{243, 5}}},
        {{{1, 1}, {1, 3}, {2, 2}, {3, 2}, {3, 3}}, 5, {{1, 3}, {13, 3}, {3, 3}, {25, 3}}},
    };
    for (const Case& each : cases) {
        const Spin spin = play(gridWith(PEPPER, each.cells), each.reels);
        std::vector<std::pair<int, int>> ways;
        for (const LineWin& win : spin.lines) ways.emplace_back(win.line + 1, win.run);
        // The order in which the rules list the wins doesn't matter.
        EXPECT_THAT(ways, testing::UnorderedElementsAreArray(each.ways))
            << each.reels << " reels, " << testing::PrintToString(each.cells);
    }
}

TEST_F(TownRules, SpinCostDependsOnReelsAndBonusBet) {
    // 6 stands for all five reels with the bonus bet, at twice the price. Numbers outside 1 to 6
    // cost 0.
    const std::pair<int, int> prices[] = {{0, 0}, {1, 1}, {2, 3}, {3, 9}, {4, 15}, {5, 25}, {6, 50}, {7, 0}};
    for (const auto& [reels, credits] : prices)
        EXPECT_EQ(machine.rules->credits(machine, reels), credits) << reels;
}

TEST_F(TownRules, DishMultipliesWildWinsAndPaysRedPackets) {
    auto grid = gridWith(PEPPER, {{1, 1}, {3, 1}});
    // The second reel of the upper row: the wild joins the peppers on reels 1 and 3 into a run.
    grid[1] = WILD;
    // Must be played before the series is opened, as the win without a multiplier.
    const Chips plain = play(grid).win;
    EXPECT_GT(plain, 0);

    // Does what the server would do after a trigger: the series takes note of the won free spins,
    // then a dish is chosen. The dish with 10 spins multiplies by 5.
    Spin trigger;
    trigger.freeSpins = 1;
    series.open = true;
    series.bet = bet;
    machine.rules->updateSeries(trigger, series);
    machine.rules->choose(machine, 10, series);
    EXPECT_EQ(play(grid).win, 5 * plain);
    EXPECT_THAT(play(grid).featureStrips, ElementsAre(0, 5));
    const Spin gift = play(gridWith(RED_PACKET, {{1, 2}, {5, 3}}));
    EXPECT_EQ(gift.win, gift.featureStrips[0] * bet.total);
    // Without this, the check above would also pass with 0 on both sides.
    EXPECT_GT(gift.win, 0);
}

// ---- free-spin series through the server -----------------------------------------------------------------

class TownSeries : public testing::Test {
  protected:
    // Returns a grid without wins, with scatters in the upper row of these reels.
    static Json line(std::initializer_list<int> scatterReels) {
        std::vector<int> grid = {0, 2, 3, 4, 0, 1, 4, 2, 3, 1, 7, 8, 9, 10, 7};
        for (const int reel : scatterReels) grid[static_cast<std::size_t>(reel - 1)] = SCATTER;
        Json texts = Json::array();
        for (const int symbol : grid) texts.push_back(std::to_string(symbol));
        return texts;
    }
    Json spin(const Json& grid, int reels = 5) {
        return fieldsOf(client.request("spin", {{"b", 10}, {"l", reels}, {"test", grid}}), "spin");
    }
    // Returns the name of the last reply, which is "success" only if the choice was accepted.
    std::string choose(int spins) { return nameOf(client.request("betfreegame", {{"b", spins}}).back()); }
    Json reenterRoom() { return fieldsOf(client.request("playslots", {{"mi", TOWN}}), "playslots"); }

    Client client = Client::atMachine(TOWN);
    const Json nothing = line({}), trigger = line({1, 2, 3});
};

// Four scatters with a gap on reel 3 trigger nothing, but three on the first three reels do.
TEST_F(TownSeries, ScattersCountOnlyFromTheFirstReelOn) {
    EXPECT_EQ(spin(line({1, 2, 4, 5}))["f"], "0");
    EXPECT_EQ(spin(line({1, 2, 3}))["f"], "1");
}

TEST_F(TownSeries, TriggerInTheLastFreeSpinOffersAnotherDish) {
    spin(trigger);
    EXPECT_EQ(choose(5), "success");
    // Read after the first trigger, which was a paid spin.
    const Chips before = client.chips();
    for (int i = 0; i < 4; ++i) spin(nothing);
    // The fifth and last free spin of the first dish.
    spin(trigger);
    EXPECT_EQ(choose(8), "success");
    for (int i = 0; i < 8; ++i) spin(nothing);
    EXPECT_NE(choose(20), "success") << "there is no pending choice";
    EXPECT_EQ(client.chips(), before) << "all 13 spins were free";
}

// Returning to the room neither refills the free spins nor loses pending ones or the additional spins of the
// bonus bet.
TEST_F(TownSeries, ContinuesAfterReentry) {
    // Six reels mean the bonus bet.
    spin(trigger, 6);
    // No dish has been chosen yet, so there is no multiplier.
    EXPECT_EQ(reenterRoom()["fm"], "0");
    EXPECT_EQ(choose(10), "success");
    spin(trigger);
    spin(nothing);
    const Json room = reenterRoom();
    // Two of the ten free spins have been played.
    EXPECT_EQ(room["f"], "8");
    EXPECT_EQ(room["fm"], "5");
    // The first number counts the series that wait for a choice, here the one from the second
    // trigger.
    EXPECT_EQ(room["fsl"], Json({"1", "5"}));
    EXPECT_NE(choose(25), "success");
}

// The client counts pending free-spin series itself.
TEST_F(TownSeries, PendingDishesAreKeptUntilChosen) {
    spin(trigger);
    choose(5);
    // These three triggers and the two spins below use up the five free spins, so three choices
    // are pending.
    for (int i = 0; i < 3; ++i) spin(trigger);
    for (int i = 0; i < 2; ++i) spin(nothing);
    EXPECT_EQ(reenterRoom()["fsl"][0], "3");
    choose(20);
    // Comes while the 20 spins are running and must not use up a pending choice: of three, two
    // remain.
    choose(5);
    EXPECT_EQ(reenterRoom()["fsl"][0], "2");
}

TEST_F(TownSeries, InvalidDishKeepsTheChoiceOpen) {
    spin(trigger);
    // No dish has 7 spins.
    EXPECT_NE(choose(7), "success");
    EXPECT_EQ(reenterRoom()["fsl"][0], "1");
    EXPECT_EQ(choose(5), "success");
}

}  // namespace
}  // namespace server
