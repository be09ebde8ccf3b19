#include <gtest/gtest.h>

#include <algorithm>
#include <set>

#include "server/machine/Catalogue.h"
#include "server/machine/MachineRules.h"
#include "tests/server/Client.h"

namespace server {
namespace {

constexpr int CAMILLE = 58, FREE_SPINS = 6;
constexpr int WILD_CELL = 7;  // the centre of the grid

// Wins only with a wild in the centre.
const Json GRID = {"0", "1", "2", "3", "5", "4", "4", "6", "4", "8", "6", "7", "1", "0", "2"};

class PlacedWild : public testing::Test {
  protected:
    Json spin(const Json& wanted) {
        return fieldsOf(client_.request("spin", {{"b", 20}, {"l", 25}, {"hm", 1}, {"test", wanted}}), "spin");
    }
    std::string placeWild(int cell) { return nameOf(client_.request("setwild", {{"i", cell}}).back()); }

    Client client_ = Client::atMachine(CAMILLE);
};

TEST_F(PlacedWild, CountsOnlyInFreeSpinsAndLettersMultiplyItsWins) {
    EXPECT_EQ(spin(GRID)["w"], "0");
    std::set<Chips> plainWins;
    std::set<Chips> letters;
    for (int series = 0; series < 40; ++series) {
        spin({"freespin"});
        ASSERT_EQ(placeWild(WILD_CELL), "success");
        for (int i = 0; i < FREE_SPINS; ++i) {
            const Json result = spin(GRID);
            const Json shown = result.value("fsl", Json::array());
            const Chips factor = shown.empty() ? 1 : std::stoll(shown[0].get<std::string>());
            if (!shown.empty()) {
                EXPECT_EQ(shown.size(), 8U);
                letters.insert(factor);
            }
            plainWins.insert(number(result, "w") / factor);
        }
        client_.request("leavefreegame");
    }
    EXPECT_EQ(plainWins.size(), 1U);
    EXPECT_GT(*plainWins.begin(), 0);
    EXPECT_GT(letters.size(), 1U);
}

TEST_F(PlacedWild, PendingSeriesShareOneWildAfterReentry) {
    spin({"freespin"});
    placeWild(WILD_CELL);
    spin({"freespin"});  // after one of six free spins: six more now, and six with a new wild later
    const auto pending = fieldsOf(client_.request("playslots", {{"mi", CAMILLE}}), "playslots");
    EXPECT_EQ(pending["f"], std::to_string(3 * FREE_SPINS - 1));
    EXPECT_EQ(placeWild(WILD_CELL), "success");
}

TEST_F(PlacedWild, CannotBePlacedOnTheFirstReel) {
    spin({"freespin"});
    EXPECT_NE(placeWild(5), "success");
    EXPECT_EQ(placeWild(WILD_CELL), "success");
}

// Returns the average win of free spins with all wilds on this cell, times the total bet.
double averagePayout(const Machine& machine, int cell, Random& random) {
    constexpr int SERIES = 10'000;
    Bet bet;
    bet.lineBet = 10;
    bet.lines = machine.lineCounts.back();
    bet.total = bet.lineBet * machine.rules->credits(machine, bet.lines);
    Chips won = 0;
    for (int i = 0; i < SERIES; ++i) {
        FreeSpinSeries series;
        series.open = true;
        series.bet = bet;
        Spin spin;
        spin.freeSpins = machine.freeSpins;
        machine.rules->updateSeries(spin, series);
        while (!series.isFinished()) {
            if (series.canChoose) machine.rules->choose(machine, cell, series);
            --series.left;
            series.canChoose = false;
            spin.clear();
            machine.rules->spin({machine, bet, series, random}, spin);
            won += spin.win + spin.scatterWin;
            machine.rules->updateSeries(spin, series);
        }
    }
    return static_cast<double>(won) / static_cast<double>(bet.total) / SERIES;
}

// The player must not need to know the best cell.
TEST(PlacedWildRules, AllCellsHaveSimilarReturn) {
    const Catalogue catalogue{ASSETS_FOLDER};
    Random random{3};
    for (const char* name : {"slotCamille", "slotZombie"}) {
        const Machine& machine = *catalogue.find(std::string(name));
        double best = 0, sum = 0;
        const auto cells = machine.rules->choices(machine, {});
        for (const int cell : cells) {
            const double payout = averagePayout(machine, cell, random);
            best = std::max(best, payout);
            sum += payout;
        }
        EXPECT_LT(best, 1.12 * sum / static_cast<double>(cells.size())) << name;
    }
}

}  // namespace
}  // namespace server
