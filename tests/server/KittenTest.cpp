// Tests of the friend symbols, which fill whole reels: their pay, and their gifts for free spins.
#include <gmock/gmock.h>

#include "tests/server/Client.h"

namespace server {
namespace {

constexpr int KITTEN = 66;

// Forces the top row, whose friend symbols fill their reels. The other rows have small symbols that do not
// win.
Json spinWith(Client& client, std::vector<int> top) {
    constexpr int SMALL[3][5] = {{4, 5, 6, 4, 5}, {5, 6, 4, 5, 6}, {6, 4, 5, 6, 4}};
    for (const auto& row : SMALL) top.insert(top.end(), row, row + 5);
    Json cells = Json::array();
    for (const int symbol : top) cells.push_back(std::to_string(symbol));
    return fieldsOf(client.request("spin", {{"b", 20}, {"l", 25}, {"test", cells}}), "spin");
}

TEST(Kitten, AdjacentFriendSymbolsPayAndWinFreeSpins) {
    struct Case {
        std::vector<int> top;
        int pay;  // times the total bet, without the last reel's multiplier
        std::vector<std::string> gifts;
    };
    const std::vector<Case> cases = {
        {{0, 1, 4, 5, 6}, 0, {}},
        {{0, 1, 2, 5, 6}, 2, {}},
        {{0, 0, 0, 5, 6}, 2 + 8, {}},
        {{4, 0, 0, 0, 6}, 0, {}},
        {{0, 1, 1, 1, 6}, 4 + 7, {}},
        {{0, 0, 1, 1, 1}, 10 + 7, {}},
        {{2, 2, 2, 2, 2}, 10 + 25, {}},
        {{0, 1, 2, 4, 3}, 2, {}},  // the bonus symbol needs four friend symbols
        {{0, 0, 0, 0, 3}, 4 + 18, {"10", "5", "0"}},
        {{1, 0, 2, 1, 3}, 4, {"2", "15", "50"}},
        {{2, 2, 2, 2, 3}, 4 + 12, {"1", "5", "400"}},
    };
    for (const auto& [top, pay, gifts] : cases) {
        SCOPED_TRACE(testing::PrintToString(top));
        Client client = Client::atMachine(KITTEN);
        const Json spin = spinWith(client, top);
        const bool isCritical = top[4] < 3;  // a friend symbol on the last reel has a multiplier
        EXPECT_EQ(spin.contains("fm"), isCritical);
        const bool isMultiplied = isCritical && pay > 0;
        EXPECT_EQ(number(spin, "w"), pay * TOTAL_BET * (isMultiplied ? number(spin, "fm") : 1));
        EXPECT_EQ(spin.value("fsl", Json::array()), Json(gifts));
        EXPECT_EQ(spin["f"], gifts.empty() ? "0" : gifts[1]);
    }
}

TEST(Kitten, GiftsLastThroughAllFreeSpinsAndReentry) {
    Client client = Client::atMachine(KITTEN);
    spinWith(client, {0, 2, 0, 2, 3});  // wins are tripled, and each symbol 2 pays the total bet
    EXPECT_EQ(number(spinWith(client, {0, 1, 2, 4, 5}), "w"), 3 * (2 + 1) * TOTAL_BET);
    EXPECT_EQ(number(spinWith(client, {0, 11, 11, 11, 4}), "w"), 3 * TOTAL_BET);

    const auto reenterRoom = [&client] {
        return fieldsOf(client.request("playslots", {{"mi", KITTEN}}), "playslots");
    };
    EXPECT_EQ(reenterRoom()["f"], "3");
    EXPECT_EQ(reenterRoom()["fsl"], Json({"3", "5", "100"}));

    // Wins free spins again, whose gifts replace the earlier ones.
    EXPECT_EQ(number(spinWith(client, {1, 1, 1, 1, 3}), "w"), 3 * (4 + 15) * TOTAL_BET);
    EXPECT_EQ(number(spinWith(client, {0, 1, 2, 4, 5}), "w"), 2 * TOTAL_BET);
    EXPECT_EQ(reenterRoom()["f"], "51");
}

}  // namespace
}  // namespace server
