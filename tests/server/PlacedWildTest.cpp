/*
 * Plays one fixed grid on one machine to check the wild that a player places in free spins. The
 * fixture asks for outcomes through the test field of a spin request. A separate request places
 * the wild, after the spin that wins the series and before its free spins are played.
 */
#include <gtest/gtest.h>

#include <set>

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
            // Dividing the win by the factor must give the same plain win with and without
            // letters; without them the factor is 1.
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
    // The second spin uses one of the first six and wins twice six more: 6 - 1 + 6 + 6 = 17.
    EXPECT_EQ(pending["f"], std::to_string(3 * FREE_SPINS - 1));
    EXPECT_EQ(placeWild(WILD_CELL), "success");
}

TEST_F(PlacedWild, CannotBePlacedOnTheFirstReel) {
    spin({"freespin"});
    // With five cells to a row, cell 5 lies on the first reel. The refusal must leave the choice
    // open, so the next line can still place the wild.
    EXPECT_NE(placeWild(5), "success");
    EXPECT_EQ(placeWild(WILD_CELL), "success");
}

}  // namespace
}  // namespace server
