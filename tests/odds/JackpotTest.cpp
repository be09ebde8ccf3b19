// What room jackpots return to the player, and how often bots win them.
#include <gmock/gmock.h>

#include <array>

#include "server/machine/Jackpot.h"
#include "server/room/RoomJackpots.h"
#include "tools/machinecheck/ReturnMeter.h"

namespace server {
namespace {

// The share includes the winning line that comes with a jackpot, which pays many times the bet.
TEST(Jackpot, ReturnsItsShareOfHighBets) {
    const ServerState state(ASSETS_FOLDER, 1);
    for (const char* name : {"casinoegypt", "slotPenguin", "slotAladdin"}) {
        const Machine& machine = *state.catalogue.find(name);
        const MeasuredBet highest = highestBets(machine).back();
        EXPECT_EQ(highest.bet.total, 7'500'000);
        const MachineReturn result = measureReturn(machine, highest, 200'000, 1);
        EXPECT_NEAR(result.jackpots, JACKPOT_RTP, 0.006) << name;
    }
}

TEST(Jackpot, BotsWinLargerJackpotsLessOften) {
    ServerState state(ASSETS_FOLDER, 1);
    RoomJackpots jackpots(state);
    std::array<int, 4> wins{};  // by jackpot level, from 1
    const int aladdin = state.catalogue.find("slotAladdin")->id;
    for (constexpr double DAY = 86400; state.now < DAY; state.now += 5) {
        Reply reply;
        const bool isWon = jackpots.tick(true, reply);
        const auto announced = reply.takeBatch(SLOTS_ZONE, state.account).messages;
        ASSERT_EQ(isWon, !announced.empty()) << "a won jackpot must be saved";
        for (const Message& message : announced)
            if (message.fields["machineId"] == aladdin)
                ++wins.at(message.fields["jackpotLevel"].get<std::size_t>());
    }
    EXPECT_THAT(wins,
                testing::ElementsAre(0, testing::Gt(60), testing::AllOf(testing::Gt(15), testing::Lt(40)),
                                     testing::AllOf(testing::Gt(1), testing::Lt(9))));
}

}  // namespace
}  // namespace server
