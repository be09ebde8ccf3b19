#include "Slots/App/Command/SlotsCommand.h"
#include "tests/game/GameFixture.h"

namespace slots {

TEST_F(GameFixture, CommandsOmitAbsentParametersButSendZero) {
    const SlotsCommand command;
    command.enterSlotsRoom(1);
    EXPECT_TRUE(server->sent.empty()) << "no client is registered yet";
    ::host::GameServiceClientManager::sharedInstance().registerServiceClient(::server::SLOTS_ZONE);

    struct Case {
        std::function<void()> send;
        const char* name;
        Json parameters;
    };
    const Case cases[] = {
        {[&] { command.spinOnce({.bet = 40, .line = 25}); }, "spin", {{"b", 40}, {"l", 25}}},
        {[&] { command.spinOnce({.bet = 40, .line = 25, .multiple = 0, .revise = 0}); },
         "spin",
         {{"b", 40}, {"l", 25}, {"hm", 0}, {"eb", 0}}},
        {[&] {
             command.spinOnce({.bet = 40, .line = 25, .revise = 0, .test = {3, 3, 7}});
         },
         "spin",
         {{"b", 40}, {"l", 25}, {"test", {3, 3, 7}}}},
        {[&] { command.playRaceNew(1, 79, ""); }, "playtournament", {{"i", 1}, {"mi", 79}}},
        {[&] { command.SelectGuessPoker(4, false); }, "betgamea", {{"t", 4}, {"is", 0}}},
        {[&] {
             command.setVampireFeature({2, 3}, 5);
         },
         "setwild",
         {{"i", 11}}},
        {[&] { command.claimUserJackpot(); }, "claimuserjackpot", {{"t", nullptr}}},
        {[&] { command.LeaveFeatureGame(); }, "leavefreegame", Json::object()},
    };
    for (const Case& c : cases) {
        c.send();
        EXPECT_EQ(server->lastCommand.name, c.name);
        EXPECT_EQ(server->lastCommand.parameters, c.parameters) << c.name;
    }
}

}  // namespace slots
