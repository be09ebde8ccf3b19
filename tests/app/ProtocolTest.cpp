// Tests of all requests of SlotsCommand, which the real server handles and the real client reads.
#include <gmock/gmock.h>

#include <functional>

#include "Common/Messages.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Command/SlotsCommand.h"
#include "app/Game.h"
#include "engine/base/Log.h"
#include "host/HostEvents.h"

namespace app {
namespace {

TEST(ProtocolTest, EveryRequestGetsAResponseThatTheClientReads) {
    constexpr slots::Id FARM = 1;
    constexpr slots::Id SECOND_FARM = 79;
    constexpr slots::Id RACE = 1;
    const slots::SlotsCommand command;
    const slots::SpinRequest spin{.bet = 10, .line = 25};
    const std::vector<std::pair<const char*, std::function<void()>>> requests{
        {"playslots", [&] { command.enterSlotsRoom(FARM); }},
        {"spin", [&] { command.spinOnce(spin); }},
        {"unlock", [&] { command.UnlockMachine(SECOND_FARM); }},
        {"getonlineusers", [&] { command.requestOnlineUserList(3); }},
        {"playfreegame", [&] { command.EnterFeatureGame(); }},
        {"betfreegame", [&] { command.selectFreespinType(1); }},
        {"setwild",
         [&] {
             command.setVampireFeature({1, 1}, 5);
         }},
        {"leavefreegame", [&] { command.LeaveFeatureGame(); }},
        {"playgamea", [&] { command.EnterGuessPoker(100); }},
        {"betgamea", [&] { command.SelectGuessPoker(4, false); }},
        {"leavegamea", [&] { command.LeaveGuessPoker(); }},
        {"playgameb", [&] { command.enterBonusGame(true); }},
        {"betgameb", [&] { command.selectBonus(); }},
        {"leavegameb", [&] { command.leaveBonusGame(); }},
        {"claimuserjackpot", [&] { command.claimUserJackpot(); }},
        {"getjackpotvalues", [&] { command.getMachineJackpotList(); }},
        {"getracelevels", [&] { command.getRaceLevel(); }},
        {"getracemachines", [&] { command.getRaceLevelMachineList(RACE); }},
        {"getraceinfo", [&] { command.getRaceLevelMachineDetail(RACE, FARM); }},
        {"getracehistory", [&] { command.getRaceHistory(0); }},
        {"getracedetail", [&] { command.getRaceHistoryDetail(1); }},
        {"checknew", [&] { command.checkCanNewGame(FARM, RACE); }},
        {"playtournament", [&] { command.playRaceNew(RACE, FARM, ""); }},
        {"claimjackpot", [&] { command.getMJackpot(1); }},
        {"playrace", [&] { command.playRace("race1", ""); }},
    };

    Game game(headlessOptions("casinofarm"), true);
    game.play(8);
    engine::Log::reset();
    std::vector<std::string> answered;
    const auto listening = host::events().on<host::GameServiceErrorOrSuccessResponseMessage>(
        [&](const auto& result) { answered.push_back(result.command); });
    for (const auto& [name, send] : requests) {
        answered.clear();
        send();
        game.play(1);
        EXPECT_THAT(answered, testing::Contains(name));
        EXPECT_EQ(engine::Log::errorCount(), 0) << name;
        engine::Log::reset();
    }
}

}  // namespace
}  // namespace app
