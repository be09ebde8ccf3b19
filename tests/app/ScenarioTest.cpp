// Tests of single features and rare situations, each with a script and a player's saved data.
#include <gtest/gtest.h>

#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"
#include "Slots/App/SlotsConfig.h"
#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "Slots/App/View/Effect/SlotsHighRollerWidget.h"
#include "Slots/App/View/Public/SlotsGuideWidget.h"
#include "app/StateReport.h"
#include "engine/base/Log.h"
#include "host/HostEvents.h"
#include "tests/app/NodeSearch.h"
#include "tests/app/SavedPlayer.h"
#include "tests/app/ScriptSteps.h"

namespace app {
namespace {

using engine::Json;

// One test case: the saved data and start options of a game, and the script to run in it. Entries
// use designated initializers, so they must name their fields in the order declared here, and a
// field left out keeps its default.
struct Scenario {
    std::string name;
    std::string room = {};     // "" for the lobby or the first world
    std::string edition = {};  // with themed worlds; "" for machines in a lobby
    bool isMenu = false;       // whether to start in the developer menu
    // An account given by a scenario replaces this one as a whole and is not merged with it:
    // {{"chips", 100}} is saved without a level.
    Json account = {{"level", 1}};
    // Written to store.json in the player's folder, as an empty object if the scenario gives
    // nothing.
    Json device = Json::object();  // data saved on the device
    // Steps, one per line. In addition to those of ScriptedPlay there are:
    //   see THING            waits until THING is visible; "no THING" waits until it is not
    //   until THING: A, B    repeats the steps A and B until THING is visible
    //   has FIELD NUMBER     checks the state report or the account; also "> NUMBER" and "< NUMBER"
    //   come back            returns from another program
    //   open PAGE            opens a page that exists but cannot be reached in the game yet
    std::string steps;
};

// Runs one scenario in a game of its own. The constructor prepares the saved data and starts the
// game, then the test passes each line of the script to step(), which handles the extra steps here
// and leaves the others to play(). Because all steps act on the same game, each one builds on what
// those before it have done.
struct ScenarioTest : testing::TestWithParam<Scenario> {
    ScenarioTest() : player(GetParam().account), game(options(), true) {
        // Comes after the game is built but before its first second of play, so that the error
        // count checked at the end of the test covers this second as well as the script.
        engine::Log::reset();
        game.play(1);  // until the first scene is shown
    }

    // Called while `game` is still being constructed, so it may use `player` and the test's
    // parameter but not `game`. Besides returning the options it writes a file, although it is
    // const.
    Options options() const {
        // The temporary stream is closed at the end of this statement, so the file is complete
        // before the game is created with these options.
        std::ofstream(player.path + "/store.json") << GetParam().device;
        Options options = renderedOptions(GetParam().room);
        // The folder in which SavedPlayer has already put server.json with the account. Both files
        // must be in the same folder, as the game gets only this one.
        options.dataFolder = player.path;
        options.edition = GetParam().edition;
        options.opensDeveloperMenu = GetParam().isMenu;
        return options;
    }

    // Runs one line of a script. The first word selects the step, and reading it skips the
    // indentation of the raw strings. The empty line that follows the opening R"( leaves the word
    // empty and so goes to play() like any step that is not handled here.
    void step(const std::string& line) {
        std::istringstream words(line);
        std::string word, rest;
        words >> word >> std::ws;
        std::getline(words, rest);
        if (word == "see") {
            constexpr double TIMEOUT_SECONDS = 180;  // enough for a series of free spins
            // As this is EXPECT and not ASSERT, a timeout fails the test but the remaining steps
            // still run. Later failures may therefore only be consequences of the first one.
            EXPECT_TRUE(playUntil(game, TIMEOUT_SECONDS, [&] { return isShown(rest); })) << stateReport(game);
        } else if (word == "until") {
            until(rest);
        } else if (word == "has") {
            has(rest);
        } else if (word == "come") {
            // Only the first word is compared, so "back" is there for the reader. The event is
            // posted without the program having left the foreground; for example, a script taps
            // @rateNow, comes back and then finds more than 505000 chips.
            host::events().post(host::MyAppEnterForegroundEvent{5});
        } else if (word == "open") {
            open(rest);
        } else {
            play(game, line);
        }
    }

    // Looks in the running scene and in the overlay above it. The prefix "no " negates the whole
    // search, so "no BrokeWidget" is true only if neither of the two shows BrokeWidget. It is
    // handled here so that both `see` and `until` understand it.
    bool isShown(const std::string& thing) {
        if (thing.starts_with("no ")) return !isShown(thing.substr(3));
        const auto& director = game.engine().director();
        return isNodeShown(*director.runningScene(), thing) || isNodeShown(*director.overlay(), thing);
    }

    // Splits "THING: A, B" at the first colon and plays "A" and "B" as one script per round. THING
    // is checked before the first round and then only between rounds: there may be no round at
    // all, and something that appears and vanishes within a round goes unnoticed. The steps go
    // straight to play(), so `see`, `has` and the other additions of step() cannot be used in
    // them.
    void until(const std::string& line) {
        constexpr int MAX_REPEATS = 80;
        // The line must contain a colon. Without one, npos + 1 wraps around to 0 and the whole
        // line would be taken both as the thing and as the steps.
        const auto colon = line.find(':');
        const std::string thing = line.substr(0, colon);
        std::string steps = line.substr(colon + 1);
        // Commas become line ends because play() takes one step per line. A repeated step can
        // therefore not contain a comma itself.
        std::ranges::replace(steps, ',', '\n');
        for (int time = 0; time < MAX_REPEATS && !isShown(thing); ++time) play(game, steps);
        // The loop also ends when its repeats are used up, so only this check tells success from
        // giving up.
        EXPECT_TRUE(isShown(thing)) << stateReport(game);
    }

    // Compares a whole number with a field. "chips > 500000" gives the field "chips", a sign that
    // is consumed, and the number 500000; "chips 10100" has no sign and demands equality. Both
    // signs are strict.
    void has(const std::string& line) {
        std::istringstream words(line);
        std::string field;
        // The blanks must be skipped here, or peek() below would see a space instead of the sign.
        words >> field >> std::ws;
        const bool isMore = words.peek() == '>', isLess = words.peek() == '<';
        if (isMore || isLess) words.get();
        // Stays 0 if no number follows, so a forgotten number is compared as 0 and not reported.
        std::int64_t wanted = 0;
        words >> wanted;
        Json known = game.application().server().account().toJson();
        // Adds the report to the account's fields. Where both have a field of the same name, the
        // report's value replaces the account's.
        known.update(Json(stateReport(game)));
        // Unlike operator[], at() throws for an unknown field, so a misspelt name fails the test
        // instead of passing as null or 0.
        const auto value = known.at(field).get<std::int64_t>();
        EXPECT_TRUE(isMore ? value > wanted : isLess ? value < wanted : value == wanted) << value;
    }

    // Adds a page directly to the machine's view, without a button. Works only while a machine is
    // open, since it dereferences the current game view. An unknown page name does nothing here
    // and shows up only when a following `see` times out.
    static void open(const std::string& page) {
        slots::SlotsBaseGameView& view = *slots::state().gameView.lock();
        if (page == "guide")
            view.add(engine::create<slots::SlotsGuideWidget>(), slots::SlotsWidgetZIndex::PushWidget);
        if (page == "phoenix")
            view.add(engine::create<slots::SlotsHighRollerWidget>(), slots::SlotsWidgetZIndex::PushWidget);
        if (page == "players") {
            view.loadOnlinePanel();
            view.addShowOnlineUserFlow();
        }
    }

    // Must be declared before `game`: members are constructed in this order and destroyed in
    // reverse. The folder thus exists when the game starts and is deleted only after the game is
    // gone.
    SavedPlayer player;
    Game game;
};

TEST_P(ScenarioTest, PassesEveryStep) {
    std::istringstream steps(GetParam().steps);
    for (std::string line; std::getline(steps, line);) {
        // Adds the script's line to the message of any failure within this step, which would
        // otherwise only point into the helpers above.
        SCOPED_TRACE(line);
        step(line);
    }
    // The number of chips on the screen runs after the real one, so comparing them at once could
    // fail after a last step that pays or costs chips.
    game.play(3);  // until the counters stop
    const Json state = stateReport(game);
    // Holds for every scenario, whatever its script checks. The shown number is null where the
    // report has none to give, and then there is nothing to compare.
    EXPECT_TRUE(state["shownChips"].is_null() || state["shownChips"] == state["chips"]) << state;
    // A scenario also fails if all its steps pass but an error was logged on the way.
    EXPECT_EQ(engine::Log::errorCount(), 0);
}

// The expected numbers follow from the stakes. Accounts without chips begin with 500000: in
// high-roller mode the bet of 1250 becomes 6250, and a spin forced to "none" leaves 500000 - 6250
// = 493750. With @maxBet the first tap only raises the bet from 4000 to 5000 and leaves 500000
// chips; the second one spins and leaves 495000. Changing a default bet or the initial chips
// therefore means recalculating these scripts.
const Scenario SCENARIOS[] = {
    {.name = "PayingPlayerLowOnChipsGetsABonusAtOnce",
     .room = "casinofarm",
     .account = {{"chips", 100}, {"paid", true}},
     .steps = R"(
        see BrokeWidget
        has chips 10100
        tap @brokeClaim
        see no BrokeWidget)"},
    {.name = "PlayerLowOnChipsGetsABonusForAVideo",
     .room = "casinofarm",
     .account = {{"chips", 100}},
     .steps = R"(
        see HurrahWidget
        wait 1
        tap @watch
        see BrokeWidget
        has chips 10100
        see no BrokeWidget)"},
    {.name = "HighRollerModeRaisesTheBetFivefold",
     .room = "casinofarm",
     .account = {{"level", 40}},
     .steps = R"(
        wait 8
        has totalBet 1250
        tap @highRoller
        has totalBet 6250
        force none
        tap @spin
        wait 15
        has chips 493750
        tap @highRoller
        has totalBet 1250
        open phoenix
        see SlotsHighRollerWidget)"},
    {.name = "MaxBetSpinsOnlyAtTheHighestBet", .room = "casinofarm", .steps = R"(
        wait 8
        tap @betDown
        tap @linesDown
        wait 1
        has totalBet 4000
        tap @maxBet
        wait 1
        has totalBet 5000
        has chips 500000
        force none
        tap @maxBet
        wait 1
        has chips 495000)"},
    {.name = "LevelUpRaisesTheBetInAWorld",
     .room = "slotFarm",
     .edition = "Brasko",
     .account = {{"level", 19}},
     .steps = R"(
        wait 12
        has totalBet 500
        force levelup
        hold @spin 2
        see levelUpCollect
        has totalBet 1000
        wait 2
        tap @levelUpCollect
        wait 12
        has chips 519500)"},
    {.name = "DoubleUpGameHidesTheReelRange", .room = "slotTown", .steps = R"(
        wait 12
        force big
        tap @spin
        see rateClose
        wait 1
        tap @rateClose
        wait 1
        tap @linesDown
        see Slots/slotTown/resources/reels_0004.png
        tap @gamble
        see SlotsGuessPoker
        see no Slots/slotTown/resources/reels_0004.png)"},
    {.name = "HighRollerModeIsLockedAtLevelOne", .room = "slotEt", .steps = R"(
        wait 8
        tap @highRoller
        see UP TO
        has totalBet 250
        tap @highRollerTip
        see no UP TO
        open guide
        see SlotsGuideWidget
        wait 1
        key back
        see no SlotsGuideWidget)"},
    {.name = "OnlinePlayersAreListed", .room = "casinofarm", .steps = R"(
        wait 8
        open players
        see Slots_online_players_item.png)"},
    {.name = "InsuranceReturnsTheStakeForGems",
     .room = "casinofarm",
     .account = {{"gems", 100'000}},
     .steps = R"(
        wait 8
        force big
        tap @spin
        see rateClose
        wait 1
        tap @rateClose
        wait 1
        tap @gamble
        wait 2
        until no SlotsGuessPoker: tap @insure, tap @guessHearts, wait 9
        has chips > 500000
        has gems < 100000)"},
    {.name = "FestivalGiftPaysChips", .isMenu = true, .account = {{"festivalGifts", 1}}, .steps = R"(
        tap @hostevents
        wait 1
        tap @festivalgift
        see Slots/SlotsCommon/Slots_festivalGift_light.png
        see no Slots/SlotsCommon/Slots_festivalGift_light.png
        wait 1
        tap @gifts
        wait 1
        tap @open
        wait 2
        has chips 500250
        has festivalGifts 0
        tap @close)"},
    {.name = "RatingTheGameIsRewarded", .room = "casinofarm", .steps = R"(
        wait 8
        force big
        tap @spin
        see rateNow
        wait 1
        tap @rateNow
        come back
        wait 2
        has chips > 505000)"},
    {.name = "SpinWithTooFewChipsLeadsToTheStore",
     .room = "casinofarm",
     .account = {{"chips", 1100}},
     .steps = R"(
        wait 8
        tap @maxBet
        has totalBet 1250
        tap @spin
        see SlotsChipNeeded
        wait 1
        tap @getChips
        wait 1
        tap @buy1
        wait 1
        has chips > 1100)"},
    {.name = "LockedMachineCanBeBoughtWithGems", .steps = R"(
        wait 5
        tap @slotFarm
        wait 1
        tap @unlockMachine
        wait 1
        has gems 90
        wait 10
        tap @slotFarm
        see SlotsGameScene)"},
    {.name = "NewMachineNoticeLeadsToTheLobby", .room = "casinofarm", .account = {{"level", 4}}, .steps = R"(
        wait 8
        force levelup
        tap @spin
        see levelUpCollect
        wait 2
        tap @levelUpCollect
        see newMachinePlay
        wait 1
        tap @newMachinePlay
        see SlotsSmallHallScene
        see casinoegypt)"},
    // Levels up while auto spin is on.
    {.name = "WinIsCountedBeforeTheLevelUpPage",
     .room = "slotFarm",
     .account = {{"level", 4}, {"experience", 59}},
     .steps = R"(
        wait 8
        force 3 3 3 1 2 4 5 6 7 8 7 8 0 4 6
        hold @spin 2.2
        see levelUpCollect
        has held 5000
        wait 1
        tap @levelUpCollect
        wait 20
        see newMachineClose
        has chips 504950)"},
    // The watering animation of the crop, after which its help page opens, ends while the number of the next
    // win is still flying.
    {.name = "CropHelpOpensAfterTheWinIsCounted", .room = "casinofarm", .steps = R"(
        wait 8
        force none
        tap @spin
        wait 16
        force 3 3 3 1 2 4 5 6 7 8 7 8 0 4 6
        tap @spin
        wait 4.2
        force 3 3 3 1 2 4 5 6 7 8 7 8 0 4 6
        tap @spin
        wait 0.8
        tap @spin
        see cropHelp
        has held 0)"},
    {.name = "WorldCanBeOpenedAfterAnInterruptedDownload", .edition = "Brasko", .steps = R"(
        wait 4
        tap @close
        wait 1
        tap @map
        wait 1
        tap @ChinaWorld
        wait 1
        tap @ok
        see SlotsThemeDownloadWidget
        wait 1
        fault cut 3
        see no SlotsThemeDownloadWidget
        wait 5
        tap @ChinaWorld
        wait 1
        tap @ok
        see no SlotsThemeWorldMapWidget
        wait 2
        tap @FrozenWorld
        see slotFarm)"},
    {.name = "FirstPurchaseOfferCanBeReopened", .edition = "Brasko", .isMenu = true, .steps = R"(
        tap @hostevents
        wait 1
        tap @fewchips
        see buy1
        wait 1
        tap @close
        wait 1
        tap @offer
        see buy1)"},
    {.name = "VideosDoubleAWinAndTheExperience",
     .room = "casinoegypt",
     .account = {{"level", 90}},
     .steps = R"(
        wait 13
        until CHIPS BOOSTER: force none, tap @spin, wait 7
        wait 1
        tap @answer1
        wait 10
        force 0 1 2 3 4 0 1 2 3 4 5 5 5 6 7
        tap @spin
        see slots_bonus_x2.png
        wait 8
        has win 5000
        force 0 1 2 3 4 0 1 2 3 4 5 5 5 6 7
        tap @spin
        wait 8
        has win 2500
        until EXP BOOSTER: force none, tap @spin, wait 7
        wait 1
        tap @answer1
        wait 10
        has doubleExperienceUntil > 0)"},
    {.name = "RemovedMachineIsDownloadedAgain", .account = {{"level", 10}}, .steps = R"(
        wait 5
        hold @casinoegypt 2.1
        see REMOVE?
        wait 1
        tap @answer2
        wait 1
        tap @casinoegypt
        wait 10
        tap @tournament1
        wait 3
        hold @race_casinoegypt 2.1
        see REMOVE?
        wait 1
        tap @answer2
        wait 1
        tap @race_casinoegypt
        wait 10
        tap @race_casinoegypt
        see SlotsTournamentBeginView)"},
    {.name = "BattleGameCanBeDownloadedAndRemoved", .isMenu = true, .steps = R"(
        tap @hostevents
        wait 1
        tap @battlegame
        wait 5
        tap @QVSlotsBattle
        wait 10
        tap @QVSlotsBattle
        see Here the battle game begins.
        wait 2
        hold @QVSlotsBattle 2.1
        see REMOVE?
        wait 1
        tap @answer2
        wait 1
        tap @QVSlotsBattle
        see SmallLoadingProgressWidget)"},
    {.name = "PlayerFromAnOfferWallSeesTheReward",
     .edition = "Brasko",
     .device = {{"HostInstallReferrer", 1}},
     .steps = R"(
        see SlotsThemeAdviewLoadWidget
        see SlotsThemeAdviewRewardWidget
        wait 1
        tap @close)"},
    {.name = "LobbyShowsTheLevelUpOfALeftMachine", .room = "casinofarm", .steps = R"(
        wait 8
        force levelup
        tap @spin
        wait 0.5
        tap @exit
        see levelUpCollect
        wait 1
        has chips 501750
        see 499,750
        tap @levelUpCollect
        see 501,750)"},
    {.name = "MachineDownloadsAreQueuedAndCanBePaused", .account = {{"level", 90}}, .steps = R"(
        wait 5
        tap @slotFarm
        wait 0.5
        tap @slotClassic
        wait 1.1
        tap 1080 420
        see It's on the way! Have fun playing other games in the meantime.
        tap 519 215
        see PAUSE
        wait 1
        tap @answer1
        wait 10
        see no SmallLoadingProgressWidget
        tap @slotFarm
        see SmallLoadingProgressWidget
        wait 1
        tap @slotClassic
        see SlotsGameScene)"},
    {.name = "LobbyCanBeSortedByPopularity", .steps = R"(
        wait 5
        see slotPirate
        tap @sortPopular
        see slotAladdin
        tap @sortNormal
        see slotPirate)"},
    {.name = "EmptyTableAcceptsAPlayer", .isMenu = true, .steps = R"(
        tap @pokertable
        wait 1
        tap @removePlayer
        see no TestSeat
        tap @setPos
        tap @AddPlayer
        see TestSeat)"},
    {.name = "RefusedFreeSpinIsGivenBack", .room = "slotLion", .steps = R"(
        wait 12
        force freespin
        tap @spin
        see start
        wait 1
        fault refused spin
        tap @start
        see tipOk
        has freeSpins 8
        wait 1
        tap @tipOk
        see back
        has freeSpins 0
        wait 1
        tap @back
        wait 5)"},
};
// The scenario's name becomes the last part of the test's name, so it must be unique and consist
// of letters, digits and underscores, as GoogleTest demands. A single scenario can be run by
// filtering for it.
INSTANTIATE_TEST_SUITE_P(All, ScenarioTest, testing::ValuesIn(SCENARIOS),
                         [](const auto& scenario) { return scenario.param.name; });

}  // namespace
}  // namespace app
