// Free spins behind one of four doors.
#include <gmock/gmock.h>

#include "tests/server/Client.h"

namespace server {
namespace {

constexpr int DRAGONS = 73;

Json play(Client& client, std::vector<int> grid) {
    return fieldsOf(client.ask("spin", {{"b", 20}, {"l", 25}, {"test", grid}}), "spin");
}

Json comeBack(Client& client) {
    return fieldsOf(client.ask("playslots", {{"mi", DRAGONS}}), "playslots");
}

const std::vector<int> GATES = {11, 5, 6, 7, 8, 5, 11, 7, 8, 14, 6, 7, 11, 14, 15};  // on reels 1, 2 and 3
const std::vector<int> LOTUS = {5, 5, 5, 7, 8, 6, 7, 8, 14, 15, 6, 7, 14, 15, 8};    // three on a line

TEST(FiveDragon, ADoorOpensOnceAndMultipliesEveryWinBehindIt) {
    Client client = Client::atMachine(DRAGONS);
    const Chips plain = number(play(client, LOTUS), "w");
    ASSERT_GT(plain, 0);

    EXPECT_EQ(play(client, GATES)["f"], "1");
    EXPECT_EQ(comeBack(client)["fm"], "0");
    EXPECT_EQ(nameOf(client.ask("betfreegame", {{"b", 5}}).back()), "success");
    for (int left = 5; left > 0; --left) {
        const Json waiting = comeBack(client);
        EXPECT_EQ(waiting["f"], std::to_string(left));
        EXPECT_EQ(waiting["fm"], "4");

        const Json spin = play(client, LOTUS);
        EXPECT_EQ(spin["f"], "0");
        ASSERT_EQ(spin["fsl"].size(), 1U);
        const int multiplier = std::stoi(spin["fsl"][0].get<std::string>());
        EXPECT_THAT(multiplier, testing::AnyOf(10, 20, 40));
        EXPECT_EQ(number(spin, "w"), plain * multiplier);
        EXPECT_EQ(nameOf(client.ask("betfreegame", {{"b", 25}}).back()), "refused 1003");
    }
}

TEST(FiveDragon, DoorsThatWereNeverSeenWaitForThePlayer) {
    Client client = Client::atMachine(DRAGONS);
    client.server().order({Fault::Kind::Lost, "spin"});
    client.ask("spin", {{"b", 20}, {"l", 25}, {"test", GATES}});
    const Chips before = client.chips();
    const Chips won = number(play(client, LOTUS), "w");
    EXPECT_EQ(client.chips(), before - 500 + won);
    EXPECT_EQ(comeBack(client)["f"], "1");
    EXPECT_EQ(nameOf(client.ask("betfreegame", {{"b", 5}}).back()), "success");
    EXPECT_EQ(comeBack(client)["f"], "5");
}

TEST(FiveDragon, GatesInsideASeriesPayButGiveNoSpins) {
    Client client = Client::atMachine(DRAGONS);
    const Chips pay = number(play(client, GATES), "sw");
    client.ask("betfreegame", {{"b", 10}});
    const Json spin = play(client, GATES);
    EXPECT_EQ(number(spin, "sw"), pay * std::stoi(spin["fsl"][0].get<std::string>()));
    EXPECT_EQ(comeBack(client)["f"], "9");
}

}  // namespace
}  // namespace server
