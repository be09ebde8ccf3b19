// The machine of the two dragons, as a client sees it: its free spins, and the map that fills over days.
#include <gmock/gmock.h>

#include "tests/server/Client.h"

namespace server {
namespace {

constexpr int ADVENTURE = 72, WILD = 9, RED_DRAGON = 12, COLUMNS = 5;
enum Dragon { RED, BLUE };

std::vector<int> numbers(const Json& list) {
    std::vector<int> result;
    for (const Json& each : list) result.push_back(std::stoi(each.get<std::string>()));
    return result;
}

int wildsOn(int column, const std::vector<int>& grid) {
    int wilds = 0;
    for (std::size_t cell = static_cast<std::size_t>(column); cell < grid.size(); cell += COLUMNS)
        wilds += grid[cell] == WILD;
    return wilds;
}

// Every reel that a dragon names holds its wilds; frozen ones stay, from the right.
void expectFeature(int dragon, const std::vector<int>& reels, const std::vector<int>& grid) {
    if (dragon == RED) {
        EXPECT_FALSE(reels.empty());
    }
    for (std::size_t i = 0; i < reels.size(); ++i) {
        if (dragon == BLUE) {
            EXPECT_EQ(reels[i], COLUMNS - 1 - static_cast<int>(i));
        }
        EXPECT_GE(wildsOn(reels[i], grid), dragon == BLUE ? 3 : 1);
    }
}

TEST(Adventure, TheDragonThatWinsTheDuelPlaysTheWholeSeries) {
    bool seen[2] = {};
    for (std::uint64_t seed = 1; seed <= 12; ++seed) {
        Options options;
        options.seed = seed;
        Client client = Client::atMachine(ADVENTURE, options);
        const Json won = fieldsOf(client.spin("freespin"), "spin");
        const int dragon = std::stoi(won["fm"].get<std::string>());
        seen[dragon] = true;
        std::size_t frozen = 1;
        int left = std::stoi(won["f"].get<std::string>());
        for (int played = 1; left > 0; ++played) {
            // In the middle of it the player leaves the room and comes back.
            const Json back = fieldsOf(client.ask("playslots", {{"mi", ADVENTURE}}), "playslots");
            EXPECT_EQ(back["f"], std::to_string(left));
            EXPECT_EQ(back["fm"], std::to_string(dragon));
            EXPECT_EQ(back["fsl"].size(), dragon == BLUE ? frozen : 0);

            const Json spin = fieldsOf(client.spin(played == 2 ? "freespin" : ""), "spin");
            EXPECT_EQ(spin["fm"], std::to_string(dragon));
            const auto reels = numbers(spin["fsl"]);
            expectFeature(dragon, reels, numbers(spin["r"]));
            if (dragon == BLUE) {
                EXPECT_GE(reels.size(), std::exchange(frozen, reels.size()));
            }
            left += std::stoi(spin["f"].get<std::string>()) - 1;
        }
    }
    EXPECT_TRUE(seen[RED] && seen[BLUE]);
}

class TreasureMap : public testing::Test {
  protected:
    // Dragons side by side on the upper row, from the first reel on. Returns the pieces held.
    int spin(int dragons, int bet = 200) {
        Json grid = {"0", "1", "2", "3", "4", "5", "6", "7", "8", "5", "6", "7", "8", "5", "6"};
        for (int i = 0; i < dragons; ++i) grid[static_cast<std::size_t>(i)] = std::to_string(RED_DRAGON);
        const auto answer = client.ask("spin", {{"b", bet}, {"l", 25}, {"hm", 1}, {"test", grid}});
        return std::stoi(fieldsOf(answer, "spin")["jp"].get<std::string>());
    }
    std::string claim() { return nameOf(client.ask("claimuserjackpot", {{"t", 1}}).back()); }

    Client client = Client::atMachine(ADVENTURE);
};

TEST_F(TreasureMap, LaterPiecesAskForLongerLinesAndGreaterBets) {
    EXPECT_EQ(spin(2), 0);
    EXPECT_EQ(spin(3, 10), 1);
    EXPECT_EQ(spin(3, 10), 2);
    EXPECT_EQ(spin(5, 10), 2) << "250 chips are too few for the third";
    for (int pieces = 3; pieces <= 7; ++pieces) EXPECT_EQ(spin(3), pieces);
    EXPECT_EQ(spin(3), 7);
    EXPECT_EQ(spin(4), 8);
    EXPECT_EQ(spin(4), 9);
    EXPECT_EQ(spin(4), 9);
    EXPECT_EQ(spin(5), 10);
    EXPECT_EQ(spin(5), 10);
}

TEST_F(TreasureMap, IsPaidOnceHoweverFullItIs) {
    EXPECT_EQ(claim(), "refused 1003");
    for (const auto& [pieces, reward] : {std::pair{4, 10'000}, {10, 10'000'000}}) {
        for (int i = 0; i < pieces; ++i) spin(5);
        const Chips before = client.chips();
        EXPECT_EQ(claim(), "success");
        EXPECT_EQ(claim(), "refused 1003");
        EXPECT_EQ(client.chips(), before + reward);
    }
}

}  // namespace
}  // namespace server
