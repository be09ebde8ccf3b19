#include <gtest/gtest.h>

#include <set>

#include "tests/server/Client.h"

namespace server {
namespace {

constexpr int CAMILLE = 58;
constexpr int WILD_CELL = 7;  // the middle of the reels

// Nothing wins here unless the middle is wild.
const Json GRID = {"0", "1", "2", "3", "5", "4", "4", "6", "4", "8", "6", "7", "1", "0", "2"};

class PlacedWild : public testing::Test {
  protected:
    Json spin(const Json& wanted) {
        return fieldsOf(client_.ask("spin", {{"b", 20}, {"l", 25}, {"hm", 1}, {"test", wanted}}), "spin");
    }
    std::string place(int cell) { return nameOf(client_.ask("setwild", {{"i", cell}}).back()); }

    Client client_ = Client::atMachine(CAMILLE);
};

TEST_F(PlacedWild, WinsInFreeSpinsAloneAndTheFirstLetterMultipliesIt) {
    EXPECT_EQ(spin(GRID)["w"], "0");
    std::set<Chips> plainWins;
    std::set<Chips> letters;
    for (int series = 0; series < 8; ++series) {
        spin({"freespin"});
        ASSERT_EQ(place(WILD_CELL), "success");
        for (int i = 0; i < 8; ++i) {
            const Json result = spin(GRID);
            const Json shown = result.value("fsl", Json::array());
            const Chips factor = shown.empty() ? 1 : std::stoll(shown[0].get<std::string>());
            if (!shown.empty()) {
                EXPECT_EQ(shown.size(), 8U);
                letters.insert(factor);
            }
            plainWins.insert(number(result, "w") / factor);
        }
        client_.ask("leavefreegame");
    }
    EXPECT_EQ(plainWins.size(), 1U);
    EXPECT_GT(*plainWins.begin(), 0);
    EXPECT_GT(letters.size(), 1U);
}

TEST_F(PlacedWild, AllThatWaitsIsPlayedWithOneWildAfterTheReturn) {
    spin({"freespin"});
    place(WILD_CELL);
    spin({"freespin"});  // 7 of the first series are left; 8 at once, and 8 in a further one
    const auto waiting = fieldsOf(client_.ask("playslots", {{"mi", CAMILLE}}), "playslots");
    EXPECT_EQ(waiting["f"], "23");
    EXPECT_EQ(place(WILD_CELL), "success");
}

TEST_F(PlacedWild, MayNotStandOnTheFirstReel) {
    spin({"freespin"});
    EXPECT_NE(place(5), "success");
    const Chips before = client_.chips();
    spin({"none"});
    // The refused series is over: its scatters are paid, and this spin has cost its stake.
    EXPECT_EQ(client_.chips(), before + 2 * STAKE - STAKE);
}

}  // namespace
}  // namespace server
