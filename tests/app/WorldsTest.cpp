// Tests of the themed worlds.
#include <gmock/gmock.h>

#include "app/Soak.h"
#include "app/StateReport.h"
#include "engine/base/Log.h"
#include "host/HostEvents.h"
#include "tests/app/SavedPlayer.h"
#include "tests/app/ScriptSteps.h"

namespace app {
namespace {

using engine::Json;
using testing::Contains;

struct WorldsTest : testing::Test {
    WorldsTest() { engine::Log::reset(); }
    void TearDown() override { EXPECT_EQ(engine::Log::errorCount(), 0); }

    // Plays the steps as a new player, and returns the records of the "state" steps.
    static std::vector<Json> playAsNewPlayer(const std::string& edition, const std::string& steps) {
        Options options = renderedOptions("");
        options.edition = edition;
        return play(options, steps);
    }
    // Plays the steps as a player who has reached this level.
    static std::vector<Json> playAtLevel(int level, const std::string& room, const std::string& steps) {
        const SavedPlayer player(Json{{"level", level}});
        Options options = player.options(room);
        options.edition = "Brasko";
        return play(options, steps);
    }
};

TEST_F(WorldsTest, NewPlayerEntersAMachineAndDownloadsTheNextWorld) {
    const auto states = playAsNewPlayer("Brasko", R"(
        wait 5
        tap @close
        wait 1
        tap @slotFarm
        wait 9
        state
        key back
        wait 5
        state
        tap @map
        wait 1
        tap @ChinaWorld
        wait 1
        tap @ok
        wait 15
        state
        tap @vipWorld
        wait 1
        tap @ok
        wait 15
        state
    )");
    ASSERT_EQ(states.size(), 4U);
    EXPECT_EQ(states[0]["room"], "slotFarm");
    EXPECT_THAT(states[1]["touchable"], Contains("slotFarm"));
    EXPECT_THAT(states[2]["touchable"], Contains("FrozenWorld"));  // gate back to the first world
    EXPECT_EQ(states[2]["popups"], Json::array());
    // Checks that the hall shows the machines that are open, not only those that open later.
    EXPECT_THAT(states[3]["touchable"], Contains("slotZeus"));
}

TEST_F(WorldsTest, LongPressRemovesAMachineAndATapDownloadsIt) {
    const auto states = playAtLevel(10, "", R"(
        wait 6
        tap @close
        wait 1
        hold 800 245 2.2
        tap @answer2
        wait 1
        tap @slotCamille
        hold 800 245 2.1
        state
        wait 15
        tap @slotCamille
        wait 5
        state
    )");
    EXPECT_EQ(states.at(0)["popups"], Json::array());  // no question appears during loading
    EXPECT_EQ(states.at(1)["room"], "slotCamille");
}

TEST_F(WorldsTest, HallPaysOneHourlyBonusAndOneVideo) {
    const auto states = playAsNewPlayer("Brasko", R"(
        wait 5
        tap @close
        wait 1
        tap @hourly
        wait 3
        state
        tap @video
        wait 9
        state
    )");
    const auto chips = [&](std::size_t at) { return states.at(at)["chips"].get<int>(); };
    EXPECT_EQ(chips(0), 502'200);  // includes a tenth for the bronze tier
    EXPECT_THAT(states[0]["touchable"], testing::Not(Contains("hourly")));
    EXPECT_EQ(chips(1), 504'200);
    EXPECT_THAT(states[1]["touchable"], testing::Not(Contains("video")));
}

TEST_F(WorldsTest, TheCasinoLeadsBackToTheWorlds) {
    const auto states = playAsNewPlayer("Brasko", R"(
        wait 5
        tap @close
        key back
        wait 3
        tap @QVSlots
        wait 6
        state
    )");
    EXPECT_THAT(states.at(0)["touchable"], Contains("slotFarm"));
}

// A lost response must not leave the player on the loading page forever.
TEST_F(WorldsTest, LoginSurvivesEveryLostResponse) {
    for (const std::string command : {"login", "getuserlevel", "getjackpotvalues"}) {
        const auto states =
            playAsNewPlayer("Tirzell", "fault lost " + command + "\nwait 40\ntap @close\nwait 1\nstate");
        EXPECT_THAT(states.at(0)["touchable"], Contains("slotVampire")) << command;
    }
}

TEST_F(WorldsTest, FailedLoginCanBeRetried) {
    const auto states = playAsNewPlayer("Brasko", R"(
        fault refused serverconfig
        fault refused serverconfig
        wait 7
        state
        tap @answer1
        wait 7
        tap @answer1
        wait 7
        tap @close
        wait 1
        state
    )");
    EXPECT_EQ(states.at(0)["touchable"], Json{"answer1"});  // the hall must not open behind the question
    EXPECT_THAT(states.at(1)["touchable"], Contains("slotFarm"));
}

// Only one page may open, without a second message about the refused spin.
TEST_F(WorldsTest, SpinRefusedForTooFewChipsShowsTheNeededAmount) {
    Options options = headlessOptions("slotFarm");
    options.edition = "Brasko";
    Game game(options, true);
    play(game, "wait 12");
    game.application().server().injectFault({.kind = server::Fault::Kind::Refused,
                                             .command = "spin",
                                             .code = static_cast<int>(server::ErrorCode::NotEnoughChips)});
    const auto states = play(game, "tap @spin\nwait 5\nstate");
    EXPECT_EQ(states.at(0)["spinning"], false);
    EXPECT_EQ(states.at(0)["popups"], Json{"SlotsChipNeeded"});
    EXPECT_EQ(states.at(0)["shownChips"], states.at(0)["chips"]);
}

// Covers the way out of a machine, and a hall that restarts after a change of language.
TEST_F(WorldsTest, HallOpensWhenTheConnectionIsLost) {
    Options options = headlessOptions("");
    options.edition = "Brasko";
    Game game(options, true);
    play(game, "wait 6\ntap @close");
    const std::function<void()> changes[] = {[&] { play(game, "key back"); },
                                             [] { host::events().post(host::LanguageChanged{}); }};
    for (const double moment : {0.0, 0.1, 0.25, 0.5, 1.0, 2.9, 3.1}) {
        play(game, "tap @slotFarm\nwait 9");
        for (const auto& change : changes) {
            play(game, "fault cut 3");
            game.play(moment);
            change();
            game.play(12);
            const Json state = stateReport(game);
            EXPECT_EQ(state["popups"], Json::array()) << moment;
            EXPECT_THAT(state["touchable"], Contains("slotFarm")) << moment;
        }
    }
}

TEST_F(WorldsTest, DoubleUpNeedsAGuessBeforeCashOut) {
    Options options = headlessOptions("slotAdventure");
    options.edition = "Brasko";
    const auto states = play(options, R"(
        wait 10
        force big
        tap @spin
        wait 25
        tap @rateClose
        wait 1
        tap @gamble
        wait 3
        state
        tap @guessRed
        wait 0.5
        state
    )");
    EXPECT_THAT(states.at(0)["touchable"], testing::Not(Contains("spin")));
    EXPECT_THAT(states.at(1)["touchable"], Contains("spin"));
}

TEST_F(WorldsTest, NewMachineNoticeLeadsToItsWorld) {
    const auto hall = playAtLevel(9, "slotFarm", R"(
        wait 10
        force levelup
        tap @spin
        wait 25
        tap @levelUpCollect
        wait 2
        tap @newMachinePlay
        wait 9
        tap @close
        wait 1
        state
    )");
    EXPECT_THAT(hall.at(0)["touchable"], Contains("slotCamille"));
}

// The lobby and the worlds have separate locks.
TEST_F(WorldsTest, SpinInAWorldLocksNoMachineInTheLobby) {
    const SavedPlayer player(Json{{"level", 30}});
    const auto visit = [&](const std::string& edition, const std::string& room) {
        Options options = player.options(room);
        options.edition = edition;
        options.hasLocks = true;
        return play(options, "wait 12\ntap @spin\nwait 6\nstate").at(0)["room"];
    };
    EXPECT_EQ(visit("Brasko", "slotFarm"), "slotFarm");
    EXPECT_EQ(visit("", "casinoegypt"), "casinoegypt");
}

// Starts in a world, and directly in a machine.
TEST(Worlds, RandomPlayWithServerFaultsFindsNoError) {
    for (const std::string room : {"", "slotTown"}) {
        const SoakResult result = soak({.room = room, .edition = "Brasko", .spins = 40, .faults = true});
        EXPECT_TRUE(result.isClean()) << room << ": errors " << result.errors << ", stuck " << result.stuck
                                      << ", mismatches " << result.mismatches;
        EXPECT_GT(result.spins, 0) << room;  // random play may stay in menus for a long time
    }
}

}  // namespace
}  // namespace app
