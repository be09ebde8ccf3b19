// The machine with the two dragons: its free spins, and the treasure map.
#include <gmock/gmock.h>

#include "server/machine/Catalogue.h"
#include "server/machine/ForcedOutcome.h"
#include "server/machine/PersonalPrize.h"
#include "server/machine/PlaySpin.h"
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

// Checks that each reel of the dragon's feature has wilds, and that frozen reels are consecutive from the
// right.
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

TEST(Adventure, SameDragonPlaysAllFreeSpins) {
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
            // The player leaves the room and returns before each free spin.
            const Json back = fieldsOf(client.request("playslots", {{"mi", ADVENTURE}}), "playslots");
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
    // Forces a line of dragons on the upper row, from the first reel on. Returns the pieces found.
    int spin(int dragons, int bet = 200, int multiple = 1) {
        Json grid = {"0", "1", "2", "3", "4", "5", "6", "7", "8", "5", "6", "7", "8", "5", "6"};
        for (int i = 0; i < dragons; ++i) grid[static_cast<std::size_t>(i)] = std::to_string(RED_DRAGON);
        const auto response =
            client.request("spin", {{"b", bet * multiple}, {"l", 25}, {"hm", multiple}, {"test", grid}});
        return std::stoi(fieldsOf(response, "spin")["jp"].get<std::string>());
    }
    int spinHigh(int dragons) { return spin(dragons, 100, 5); }
    void reachHighRollerLevel() {
        for (int level = 1; level < 40; ++level)
            client.request("spin", {{"b", 10}, {"l", 25}, {"test", {"levelup"}}});
    }
    std::string claim() { return nameOf(client.request("claimuserjackpot", {{"t", 1}}).back()); }

    Client client = Client::atMachine(ADVENTURE);
};

TEST_F(TreasureMap, LaterPiecesNeedLongerLinesAndHigherBets) {
    EXPECT_EQ(spin(2), 0);
    EXPECT_EQ(spin(3, 10), 0) << "a total bet of 250 is too low for the first piece";
    EXPECT_EQ(spin(3, 20), 1);
    EXPECT_EQ(spin(5, 20), 1) << "a total bet of 500 is too low for the second piece";
    for (int pieces = 2; pieces <= 7; ++pieces) EXPECT_EQ(spin(3), pieces);
    EXPECT_EQ(spin(5), 7) << "the last pieces need a high-roller bet";
    reachHighRollerLevel();
    EXPECT_EQ(spinHigh(3), 7);
    EXPECT_EQ(spinHigh(4), 8);
    EXPECT_EQ(spinHigh(4), 9);
    EXPECT_EQ(spinHigh(4), 9);
    EXPECT_EQ(spinHigh(5), 10);
    EXPECT_EQ(spinHigh(5), 10);
}

TEST_F(TreasureMap, PaysEachClaimOnce) {
    reachHighRollerLevel();
    EXPECT_EQ(claim(), "refused 1003");
    for (const auto& [pieces, reward] : {std::pair{4, 10'000}, {10, 10'000'000}}) {
        for (int i = 0; i < pieces; ++i) spinHigh(5);
        const Chips before = client.chips();
        EXPECT_EQ(claim(), "success");
        EXPECT_EQ(claim(), "refused 1003");
        EXPECT_EQ(client.chips(), before + reward);
    }
}

// Bets the minimum for each piece and claims at the best moment.
TEST(Adventure, MapReturnIsBelowThreePercent) {
    const Catalogue catalogue(ASSETS_FOLDER);
    const Machine& machine = *catalogue.find("slotAdventure");
    constexpr int SPINS = 2'000'000;
    // Limit for the rewards of the map, as a share of all bets.
    constexpr double MAX_SHARE = 0.03;
    const int pieces = machine.prize->maxProgress();
    std::vector<int> found(static_cast<std::size_t>(pieces));
    Random random(5);
    FreeSpinSeries none;
    Spin spin;
    Bet bet{.lineBet = 500, .lines = 25, .total = 12'500};
    for (int i = 0; i < SPINS; ++i) {
        playSpin({machine, bet, none, random}, spin);
        for (int piece = 0; piece < pieces; ++piece) {
            PrizeState state{.progress = piece};
            machine.prize->addProgress(machine, bet, spin, state);
            found[static_cast<std::size_t>(piece)] += state.progress > piece;
        }
    }
    double totalBets = 0;
    for (int piece = 0; piece < pieces; ++piece) {
        const auto place = static_cast<std::size_t>(piece);
        totalBets += static_cast<double>(machine.jackpotMinBets.at(place)) * SPINS / found[place];
        const Chips reward = machine.prize->payout({.progress = piece + 1});
        EXPECT_LT(static_cast<double>(reward) / totalBets, MAX_SHARE) << piece + 1 << " pieces";
    }
}

}  // namespace
}  // namespace server
