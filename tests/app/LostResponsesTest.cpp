// Tests with lost responses. The player may notice a delay, but never a wrong number of chips.
#include <gmock/gmock.h>

#include <map>
#include <tuple>

#include "host/HostEvents.h"
#include "host/service/CommandSender.h"
#include "host/session/SessionManager.h"
#include "server/Commands.h"
#include "tests/app/MachinePlaythrough.h"
#include "tests/app/SavedPlayer.h"

namespace app {
namespace {

using server::Fault;

// Responses of the server are lost, delayed or withheld here, and the tests then check that the
// client still ends in the right state: chips equal to the server's account, the expected pages,
// the chosen bet. Faults are queued in the server before the command that they are meant for is
// sent, and are matched to it by name. This helper queues one lost response for each command that
// the server knows, so a long playthrough meets them wherever it first sends the command.
void loseOneResponseOfEach(Game& game) {
    for (const auto& command : server::commands())
        game.application().server().injectFault({Fault::Kind::Lost, std::string(command.name)});
}

// The report has a null counter where no machine shows one. The number then comes from the
// session's player, so the same check works in the lobby and in a machine.
slots::Chips shownChips(Game& game) {
    const auto state = stateReport(game);
    return state["shownChips"].is_null()
               ? host::SessionManager::sharedManager().getPlayerInfo()->getChipsNumber()
               : state["shownChips"].get<slots::Chips>();
}

// The low balance matters: commands that cost chips depend on the earlier purchase, so the order
// of server::commands() is part of the test.
struct LostResponsesTest : SavedPlayer, testing::TestWithParam<std::string> {
    LostResponsesTest() : SavedPlayer(engine::Json{{"chips", 90}, {"level", 3}}) {}
};

TEST_P(LostResponsesTest, EveryCommandCompletesOnceWithTheRightChips) {
    // Parameters of the commands that need valid ones.
    const std::map<std::string_view, engine::Json> parameters{
        {"purchase", {{"pack", 0}}},    {"videowatched", {{"kind", 1}}},
        {"unlock", {{"i", 2}}},         {"spin", {{"b", 10}, {"l", 25}}},
        {"playrace", {{"l", "race1"}}}, {"playtournament", {{"i", 1}, {"mi", 1}}},
        {"playslots", {{"mi", 1}}}};
    Game game(options(GetParam()), true);
    // Commands that the start itself sends get time to finish before the listener exists, so they
    // are not counted.
    game.play(6);
    // Declared before the listener, which refers to it, so that it is destroyed after it.
    std::vector<std::string> ended;
    const auto listening = host::events().on<host::GameServiceErrorOrSuccessResponseMessage>(
        [&](const auto& result) { ended.push_back(result.command); });
    // Sends every command once, and loses its response. The player starts with too few chips, and gets more
    // through the command "purchase".
    for (const auto& command : server::commands()) {
        const std::string name(command.name);
        const auto given = parameters.find(command.name);
        game.application().server().injectFault({Fault::Kind::Lost, name});
        // Drops late completions of the previous command, which would otherwise blur the count of
        // this one.
        ended.clear();
        host::CommandSender::sharedInstance().send(
            server::SLOTS_ZONE, name, given == parameters.end() ? engine::Json::object() : given->second);
        // Leaves time for the client to notice the loss and complete the command after all.
        game.play(10);
        const auto times = std::ranges::count(ended, name);
        if (command.effect == server::CommandTraits::PageQuery) {
            EXPECT_GE(times, 1) << name;  // more than once if the lobby sends this command, too
        } else {
            // Zero would mean that the command got stuck, two that its result was reported twice.
            EXPECT_EQ(times, 1) << name;
        }
        // Compared after every command, so a failure names the first command at which the client
        // and the account differ.
        EXPECT_EQ(shownChips(game), game.application().server().account().chips) << name;
    }
}

// GoogleTest does not accept an empty test name, so the empty room gets a name of its own.
INSTANTIATE_TEST_SUITE_P(Places, LostResponsesTest, testing::Values("", "casinofarm"),
                         [](const auto& place) { return place.param.empty() ? "lobby" : place.param; });

struct LostResponsesPlaythroughTest : MachinePlaythroughTest, testing::WithParamInterface<std::string> {
    LostResponsesPlaythroughTest() : MachinePlaythroughTest(GetParam()) { idleSeconds = 6; }
};

// Plays machines with different choices and claims, and one with bonus games.
TEST_P(LostResponsesPlaythroughTest, EveryPageContinues) {
    recordScreenNodes();
    // The machine comes to rest first; otherwise the responses that it needs to open would use up
    // some of the faults.
    playUntilIdle();
    loseOneResponseOfEach(game);
    // There is one fault per command, so the first spin meets the one for spinning. The other
    // outcomes meet those of the commands that their pages send for the first time.
    for (const char* outcome : {"win", "freespin", "bonus", "levelup"}) spin(outcome);
    leave();
}

INSTANTIATE_TEST_SUITE_P(Rooms, LostResponsesPlaythroughTest,
                         testing::Values("casinofarm", "slotAdventure", "slotCamille", "slotClassic",
                                         "slotDragon5", "slotTown", "slotRose"),
                         [](const auto& room) { return room.param; });

// The server is silent for longer than the client waits. The reels stop without a result, and the player
// spins again. Chips and pages must be correct once the server responds again.
TEST(ServerTimeoutTest, ScreenIsCorrectOnceTheServerRespondsAgain) {
    const std::tuple<std::string, std::string, std::string> cases[] = {
        {"casinofarm", "big", ""},
        {"casinofarm", "freespin", "SlotsFarmFreeSpinStartWidget"},
        {"casinofarm", "bonus", "SlotsFarmChooseBonusWidget"},
        {"slotRose", "freespin", "SlotsRoseQueenFreeSpinSelectView"}};
    for (const auto& [room, outcome, page] : cases) {
        Game game(headlessOptions(room), true);
        // The silence starts just before the first spin and lasts 40 seconds. The second spin is
        // tapped at about 33 seconds, still within it, and the state is read at about 53 seconds,
        // some 13 seconds after the server is back.
        const auto states =
            play(game, "wait 9\nforce " + outcome +
                           "\nfault silent 40\ntap @spin\nwait 33\nforce none\ntap @spin\nwait 20\nstate");
        EXPECT_EQ(states[0]["shownChips"], states[0]["chips"]) << outcome;
        EXPECT_EQ(states[0]["errors"], 0) << outcome;
        // The whole list is compared, so an error message beside the expected page fails as well.
        // The page belongs to the first forced outcome, although "none" is forced later.
        EXPECT_EQ(states[0]["popups"], page.empty() ? engine::Json::array() : engine::Json({page}));
    }
}

// The unlock is requested during 40 seconds of silence and checked after 50. An empty list then
// means that neither the unlock page nor an error page is left.
TEST(ServerTimeoutTest, MachineBoughtDuringTheTimeoutIsUnlocked) {
    Options options = headlessOptions("");
    options.hasLocks = true;
    const auto states = play(options, R"(
        wait 5
        tap @slotFarm
        wait 2
        state
        fault silent 40
        tap @unlockMachine
        wait 50
        state
    )");
    EXPECT_EQ(states[0]["popups"], engine::Json({"SlotsUnlockView"}));
    EXPECT_EQ(states[1]["popups"], engine::Json::array());
}

// The first report proves that the page was open before the cut, without which the second would
// prove little.
TEST(ServerTimeoutTest, LevelUpPageIsShownAgainAfterReconnect) {
    Game game(headlessOptions("casinofarm"), true);
    const auto states =
        play(game, "wait 8\nforce levelup\ntap @spin\nwait 25\nstate\nfault cut 3\nwait 15\nstate");
    EXPECT_EQ(states[0]["popups"], engine::Json({"SlotsLevelUpWidget"}));
    EXPECT_EQ(states[1]["popups"], engine::Json({"SlotsLevelUpWidget"}));
    EXPECT_EQ(states[1]["room"], "casinofarm");
}

// Closing the store discards its buttons, so the reopened one has to learn from elsewhere that a
// purchase is still running. The reports come one and five seconds after reopening.
TEST(LostConnectionTest, PurchaseInFlightStaysDisabledInAReopenedStore) {
    const auto states = play(headlessOptions(""), R"(
        wait 7
        tap @store
        wait 1
        fault lost purchase
        tap @buy1
        tap @close
        wait 1
        tap @store
        wait 1
        state
        wait 4
        state
    )");
    for (const auto& state : states) EXPECT_THAT(state["touchable"], testing::Not(testing::Contains("buy1")));
    EXPECT_THAT(states[1]["popups"], testing::ElementsAre("StoreView")) << "no error message may appear";
}

TEST(LostConnectionTest, TotalBetIsKeptAfterReconnectAndLanguageChange) {
    for (const std::string edition : {"Brasko", ""}) {
        Options options = headlessOptions("slotTown");
        options.edition = edition;
        Game game(options, true);
        // Runs the steps in the same game and returns the bet from the single report at their end,
        // so the calls below build on each other.
        const auto totalBet = [&](const std::string& steps) {
            return play(game, steps + "\nstate").at(0)["totalBet"];
        };
        const auto usual = totalBet("wait 10");
        const auto chosen = totalBet("tap @betUp\ntap @betUp");
        // Without this, a bet that falls back to the usual one would pass the checks below.
        EXPECT_NE(chosen, usual);
        EXPECT_EQ(totalBet("fault cut 3\nwait 14"), chosen);
        host::events().post(host::LanguageChanged{});
        EXPECT_EQ(totalBet("wait 10"), chosen);
        // A spin must also keep the restored bet, not just the display before it.
        EXPECT_EQ(totalBet("tap @spin\nwait 1"), chosen);
    }
}

// The language change makes the game enter the room again, which needs the delayed response to
// "playslots". With a delay of 5 seconds, the report after 3 comes before the data and the one
// after 15 well behind it.
TEST(LostConnectionTest, ReenteredRoomIsCoveredUntilItsDataHasArrived) {
    Game game(headlessOptions("slotClassic"), true);
    play(game, "wait 10\nfault late playslots 5");
    host::events().post(host::LanguageChanged{});
    const auto states = play(game, "wait 3\nstate\nwait 12\nstate");
    EXPECT_EQ(states[0]["touchable"], engine::Json::array());
    EXPECT_EQ(states[1]["canPlay"], true);
}

}  // namespace
}  // namespace app
