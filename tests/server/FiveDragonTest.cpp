// Free spins that the player chooses by opening one of four doors.
#include <gmock/gmock.h>

#include "tests/server/Client.h"

namespace server {
namespace {

constexpr int DRAGONS = 73;

Json play(Client& client, std::vector<int> grid) {
    return fieldsOf(client.request("spin", {{"b", 20}, {"l", 25}, {"test", grid}}), "spin");
}

Json reenterRoom(Client& client) {
    return fieldsOf(client.request("playslots", {{"mi", DRAGONS}}), "playslots");
}

const std::vector<int> SCATTER_GRID = {11, 5,  6, 7, 8,  5,  11, 7,
                                       8,  14, 6, 7, 11, 14, 15};  // on reels 1, 2 and 3
const std::vector<int> WINNING_GRID = {5, 5, 5, 7, 8, 6, 7, 8, 14, 15, 6, 7, 14, 15, 8};  // three on a line

TEST(FiveDragon, DoorIsChosenOnceAndMultipliesAllItsWins) {
    Client client = Client::atMachine(DRAGONS);
    const Chips plain = number(play(client, WINNING_GRID), "w");
    ASSERT_GT(plain, 0);

    EXPECT_EQ(play(client, SCATTER_GRID)["f"], "1");
    EXPECT_EQ(reenterRoom(client)["fm"], "0");
    EXPECT_EQ(nameOf(client.request("betfreegame", {{"b", 5}}).back()), "success");
    for (int left = 5; left > 0; --left) {
        const Json pending = reenterRoom(client);
        EXPECT_EQ(pending["f"], std::to_string(left));
        EXPECT_EQ(pending["fm"], "4");

        const Json spin = play(client, WINNING_GRID);
        EXPECT_EQ(spin["f"], "0");
        ASSERT_EQ(spin["fsl"].size(), 1U);
        const int multiplier = std::stoi(spin["fsl"][0].get<std::string>());
        EXPECT_THAT(multiplier, testing::AnyOf(10, 20, 40));
        EXPECT_EQ(number(spin, "w"), plain * multiplier);
        EXPECT_EQ(nameOf(client.request("betfreegame", {{"b", 25}}).back()), "refused 1003");
    }
}

TEST(FiveDragon, ChoiceSurvivesALostResponse) {
    Client client = Client::atMachine(DRAGONS);
    client.server().injectFault({Fault::Kind::Lost, "spin"});
    client.request("spin", {{"b", 20}, {"l", 25}, {"test", SCATTER_GRID}});
    const Chips before = client.chips();
    const Chips won = number(play(client, WINNING_GRID), "w");
    EXPECT_EQ(client.chips(), before - 500 + won);
    EXPECT_EQ(reenterRoom(client)["f"], "1");
    EXPECT_EQ(nameOf(client.request("betfreegame", {{"b", 5}}).back()), "success");
    EXPECT_EQ(reenterRoom(client)["f"], "5");
}

TEST(FiveDragon, ScattersInFreeSpinsPayButAddNoSpins) {
    Client client = Client::atMachine(DRAGONS);
    const Chips pay = number(play(client, SCATTER_GRID), "sw");
    client.request("betfreegame", {{"b", 10}});
    const Json spin = play(client, SCATTER_GRID);
    EXPECT_EQ(number(spin, "sw"), pay * std::stoi(spin["fsl"][0].get<std::string>()));
    EXPECT_EQ(reenterRoom(client)["f"], "9");
}

}  // namespace
}  // namespace server
