// Tests of the whole game.
#include <fmt/format.h>
#include <gmock/gmock.h>

#include "Common/GameUtil.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsControl.h"
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"
#include "Slots/App/PlayState.h"
#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "Slots/App/View/Base/SlotsSpinItemsWidget.h"
#include "Slots/App/View/Public/SlotsPlayerPopups.h"
#include "app/DataFolder.h"
#include "app/StateReport.h"
#include "engine/WindowVisibility.h"
#include "engine/base/Log.h"
#include "tests/app/NodeSearch.h"
#include "tests/app/SavedPlayer.h"
#include "tests/app/ScriptSteps.h"

namespace app {
namespace {
namespace fs = std::filesystem;
using engine::Json;
using testing::HasSubstr;

struct PlayTest : testing::Test {
    PlayTest() { engine::Log::reset(); }
    void TearDown() override { EXPECT_EQ(engine::Log::errorCount(), expectedErrors); }

    // Plays the steps and returns the records of the "state" steps.
    std::vector<Json> play(const std::string& room, const std::string& steps,
                           const std::string& overlay = "") {
        Options options = headlessOptions(room);
        options.overlayFolder = overlay;
        return app::play(options, steps);
    }
    std::string errorOf(const std::string& steps) {
        try {
            play("", steps);
        } catch (const BadStep& error) {
            return error.what();
        }
        return "";
    }

    int expectedErrors = 0;  // lines in the log
};

TEST_F(PlayTest, ASpinIsPlayedAndPaid) {
    const auto states = play("casinofarm", R"(
        wait 8
        state
        force win
        tap @spin
        wait 0.5
        state
        wait 20
        state
    )");
    ASSERT_EQ(states.size(), 3U);
    EXPECT_EQ(states[0]["room"], "casinofarm");
    EXPECT_TRUE(states[0]["canPlay"]);
    EXPECT_TRUE(states[1]["spinning"]);
    EXPECT_TRUE(states[2]["canPlay"]);
    EXPECT_GT(states[2]["win"], 0);
    EXPECT_EQ(states[2]["shownChips"], states[2]["chips"]);
}

TEST_F(PlayTest, MachineRecoversFromEveryServerFault) {
    for (const std::string fault : {"late spin 3", "lost spin", "refused spin", "repeated spin"}) {
        const bool isReported = fault == "refused spin";
        const auto states =
            play("casinofarm", "wait 8\nforce none\nfault " + fault + "\ntap @spin\nwait 60\n" +
                                   (isReported ? "tap @tipOk\nwait 1\n" : "") + "state");
        EXPECT_TRUE(states[0]["canPlay"]) << fault;
        EXPECT_THAT(states[0]["touchable"], testing::IsSupersetOf({"betUp", "linesUp", "maxBet"})) << fault;
        EXPECT_EQ(states[0]["shownChips"], states[0]["chips"]) << fault;
    }
}

// Some machines keep the symbols that have scrolled in.
TEST_F(PlayTest, RefusedSpinRestoresTheSymbolsWhereRequired) {
    for (const std::string room : {"slotLion", "slotZeus"}) {
        Game game(headlessOptions(room), true);
        app::play(game, "wait 12");
        const auto symbols = [] {
            const auto reels = slots::state().gameView.lock()->spinItemsView;
            std::vector<int> ids;
            for (int row = 1; row <= reels->tableRowCount; ++row) {
                for (int column = 1; column <= reels->tableColumnCount; ++column)
                    ids.push_back(reels->item({column, row})->itemId);
            }
            return ids;
        };
        const auto before = symbols();
        app::play(game, "fault refused spin\ntap @spin\nwait 8");
        EXPECT_EQ(symbols(), before) << room;
    }
}

TEST_F(PlayTest, WinOfLargeSymbolsIsShownBeforeTheMegaWinPage) {
    const std::pair<std::string, std::string> fullReels[] = {
        {"slotKitten", "0 0 0 0 0 0 0 0 0 0 0 0 0 0 0 0 0 0 0 0"},
        {"slotVampire", "12 12 12 12 12 12 12 12 12 12 12 12 12 12 12"},
        {"slotPrince", "12 12 12 12 12 12 12 12 12 12 12 12 12 12 12"}};
    for (const auto& [room, symbols] : fullReels) {
        const auto states = play(room, "wait 8\nforce " + symbols + "\ntap @spin\nwait 12\nstate");
        EXPECT_EQ(states[0]["popups"], Json::array({"SlotsMegaWinWidget"})) << room;
        EXPECT_EQ(states[0]["held"], 0) << room;
    }
}

TEST_F(PlayTest, WinIsShownBeforeTheFreeSpinCelebration) {
    const auto states = play(
        "slotKitten", "wait 8\nforce 0 0 0 0 3 0 0 0 0 3 0 0 0 0 3 0 0 0 0 3\ntap @spin\nwait 10\nstate");
    EXPECT_GT(states[0]["win"], 0);
    EXPECT_EQ(states[0]["shownChips"], states[0]["chips"]);
    EXPECT_THAT(states[0]["waitsFor"].dump(), HasSubstr("FreeSpinStart"));
}

TEST_F(PlayTest, ChosenFreeSpinsStartAfterTheServerResponse) {
    const std::pair<std::string, std::string> choices[] = {
        {"slotDragon5", "door4"}, {"slotClassic", "globe3"}, {"slotTown", "dish1"}};
    for (const auto& each : choices) {
        const auto& room = each.first;
        const auto& choice = each.second;
        const auto choose = [&](const std::string& fault) {
            Game game(headlessOptions(room), true);
            app::play(game, "wait 12\nforce freespin\ntap @spin");
            const auto isOffered = [&] { return findTappableByName(game, choice) != nullptr; };
            EXPECT_TRUE(playUntil(game, 60, isOffered)) << room;
            app::play(game, "wait 1\nfault " + fault + " betfreegame");
            app::play(game, "tap @" + choice);
            app::play(game, 13, {"none"});
            return Json(stateReport(game));
        };
        const Json chosen = choose("lost");  // sent again after the lost response
        EXPECT_GT(chosen["freeSpins"], 0) << room;
        EXPECT_EQ(chosen["popups"], Json::array()) << room;
        const Json refused = choose("refused");
        if (room == "slotTown") {
            EXPECT_THAT(refused["touchable"], testing::Contains(choice)) << "the choice is offered again";
        } else {
            EXPECT_EQ(refused["canPlay"], true) << room << " must continue without free spins: " << refused;
            EXPECT_EQ(refused["freeSpins"], 0) << room;
        }
    }
}

TEST_F(PlayTest, MapIsPaidAtMostOnceWithServerFaults) {
    const std::pair<std::string, std::string> visits[] = {{"", "lost"}, {"", "refused"}, {"Brasko", "lost"}};
    for (const auto& [edition, fault] : visits) {
        Options options = headlessOptions("slotAdventure");
        options.edition = edition;
        const auto states = app::play(options, R"(
            wait 9
            tap @betUp
            force 12 12 12 0 1 2 3 4 5 6 7 8 5 6 7
            tap @spin
            wait 18
            state
            fault )" + fault + R"( claimuserjackpot
            tap @boy
            wait 1
            tap @collect
            wait 1
            tap @claim
            wait 10
            state
        )");
        const bool isPaid = fault != "refused";
        const auto before = states[0]["chips"].get<int>();
        EXPECT_EQ(states[1]["chips"], before + (isPaid ? 2'000 : 0)) << fault;
        EXPECT_EQ(states[1]["shownChips"], states[1]["chips"]) << fault;
    }
}

TEST_F(PlayTest, FullMapWinIsShownAfterTheNextSpin) {
    const SavedPlayer player;
    std::ofstream(player.path + "/server.json")
        << Json{{"account", {{"chips", 100'000}}}, {"machines", {{"72", {{"crop", 10}}}}}};
    const auto states =
        app::play(player.options("slotAdventure"),
                  "wait 14\ntap @boy\nwait 1\ntap @collect\nwait 40\nforce none\ntap @spin\nwait 12\nstate");
    EXPECT_GE(states[0]["chips"], 10'000'000);
    EXPECT_EQ(states[0]["shownChips"], states[0]["chips"]);
    EXPECT_EQ(states[0]["popups"], Json::array());
}

TEST_F(PlayTest, SpinButtonIsEnabledWhenASpinCanStartWithoutFlicker) {
    struct Case {
        const char *edition, *room, *outcome;
    };
    constexpr Case CASES[] = {{"", "casinofarm", "none"},  // the first spin lets the farm's crop grow
                              {"", "slotPrince", "feature"},
                              {"", "slotEt", "five"},
                              // Blocks spins for 0.2 s, too short to disable the button.
                              {"", "slotEt", "win"},
                              {"Brasko", "slotPenguin", "none"}};  // has an entry animation
    constexpr int MAX_DIFFERENCE_TICKS = 18;
    for (const auto& [edition, room, outcome] : CASES) {
        Options options = headlessOptions(room);
        options.edition = edition;
        Game game(options, true);
        int differing = 0, longestDifference = 0, unchanged = MAX_DIFFERENCE_TICKS,
            shortestStateTicks = MAX_DIFFERENCE_TICKS;
        bool wasEnabled = false;
        const auto watch = [&](int seconds) {
            for (int tick = 0; tick < 60 * seconds; ++tick) {
                game.play(engine::Director::TICK);
                const bool isEnabled = findTappableByName(game, "spin") != nullptr;
                const auto state = slots::playState();
                differing = !state->spinning && isEnabled != state->canPlay ? differing + 1 : 0;
                longestDifference = std::max(longestDifference, differing);
                if (state->spinning) unchanged = MAX_DIFFERENCE_TICKS;
                if (std::exchange(wasEnabled, isEnabled) != isEnabled && !state->spinning)
                    shortestStateTicks = std::min(shortestStateTicks, std::exchange(unchanged, 0));
                ++unchanged;
            }
        };
        game.play(2);  // until the machine has been entered
        watch(8);
        app::play(game, fmt::format("force {}\ntap @spin", outcome));
        watch(20);
        EXPECT_LT(longestDifference, MAX_DIFFERENCE_TICKS) << room << ' ' << outcome;
        EXPECT_EQ(shortestStateTicks, MAX_DIFFERENCE_TICKS) << room << ' ' << outcome;
    }
}

TEST_F(PlayTest, DoubleUpNeedsAWinAfterARefusedBonusGame) {
    const auto states = play("casinofarm", R"(
        wait 8
        fault refused betgameb
        force 10 10 10 1 2 4 5 6 7 8 7 8 0 4 6
        tap @spin
        wait 17
        tap @choice1
        wait 12
        state
    )");
    EXPECT_TRUE(states[0]["canPlay"]);
    EXPECT_THAT(states[0]["touchable"], testing::Not(testing::Contains("gamble")));
    EXPECT_TRUE(states[0]["music"]);
}

TEST_F(PlayTest, DoubleUpGameShowsItsStake) {
    Game game(renderedOptions("casinofarm"), true);
    app::play(game, "wait 8\nforce big\ntap @spin\nwait 25\ntap @rateClose\nwait 1");
    const auto jackpot = 1'000'000;
    slots::state().gameView.lock()->control->addShowWinValue(jackpot);
    const auto shows = [&](slots::Chips win) {
        game.play(2);
        const auto text = slots::GameUtil::formatNumberWithFormat(win);
        return app::isNodeShown(*game.engine().director().runningScene(), text);
    };
    EXPECT_TRUE(shows(slots::state().win() + jackpot));
    app::play(game, "tap @gamble\nwait 1");
    EXPECT_TRUE(shows(slots::state().win()));
}

TEST_F(PlayTest, DoubleUpGameClosesThePayTable) {
    const auto states = play("slotEt", R"(
        wait 8
        force big
        tap @spin
        wait 25
        tap @rateClose
        tap @paytable
        wait 1
        tap @gamble
        wait 3
        state
    )");
    EXPECT_EQ(states[0]["popups"], engine::Json({"SlotsGuessPoker"}));
    EXPECT_THAT(states[0]["touchable"], testing::Not(testing::Contains("maxBet")));
}

TEST_F(PlayTest, AutoSpinContinuesBehindAnOpenPage) {
    for (const std::string page : {"tap @buyChips", "fault refused spin"}) {
        Game game(headlessOptions("casinofarm"), true);
        app::play(game, "wait 8\nforce none\nhold @spin 2");
        app::play(game, 5, {"none"});
        app::play(game, page);
        app::play(game, 21, {"none"});
        const auto before = stateReport(game)["chips"];
        const auto isPaid = [&] { return stateReport(game)["chips"] != before; };
        EXPECT_TRUE(playUntil(game, 30, {"none"}, isPaid)) << page;
    }
}

TEST_F(PlayTest, NoSpinStartsWhileTheWindowIsHidden) {
    for (const bool isFree : {false, true}) {
        Game game(headlessOptions("casinofarm"), true);
        app::play(game, "wait 8");
        if (isFree) app::play(game, "force freespin\ntap @spin\nwait 26");
        app::play(game, isFree ? "force none\ntap @start\nwait 5" : "force none\nhold @spin 2");
        const auto played = [&] {
            const auto state = stateReport(game);
            return std::pair(state["chips"].get<int>(), state["freeSpins"].get<int>());
        };
        engine::setWindowVisible(false);
        game.play(15);  // lets the current spin end
        const auto before = played();
        EXPECT_EQ(before.second > 0, isFree);
        game.play(60);
        EXPECT_EQ(played(), before) << isFree;
        engine::setWindowVisible(true);
        EXPECT_TRUE(playUntil(game, 20, {"none"}, [&] { return played() != before; })) << isFree;
    }
}

TEST_F(PlayTest, BackKeyDoesNotLeaveTheMachineWhileAPageIsOpen) {
    const std::pair<std::string, const char*> cases[] = {
        {"big", "SlotsBigWinWidget"}, {"freespin", "FreeSpinStart"}, {"bonus", "SlotsFarmChooseBonusWidget"}};
    for (const auto& [outcome, page] : cases) {
        Game game(headlessOptions("casinofarm"), true);
        app::play(game, "wait 8\ntap @maxBet\nwait 1\nforce " + outcome + "\ntap @spin\nwait 1");
        int pressed = 0;
        for (int second = 0; second < 30; ++second) {
            if (stateReport(game)["popups"].dump().find(page) != std::string::npos) {
                app::play(game, "key back");
                ++pressed;
            }
            game.play(1);
        }
        EXPECT_GT(pressed, 0) << outcome;
        EXPECT_EQ(stateReport(game)["room"], "casinofarm") << outcome;
    }
}

TEST_F(PlayTest, BackKeyDoesNotSkipWonFreeSpins) {
    const auto states = play("casinofarm", R"(
        wait 8
        force freespin
        tap @spin
        wait 22
        state
        key back
        wait 1
        state
    )");
    EXPECT_THAT(states[0]["waitsFor"].dump(), HasSubstr("FreeSpinStart"));
    EXPECT_EQ(states[1]["room"], "casinofarm");
    EXPECT_EQ(states[1]["waitsFor"], states[0]["waitsFor"]);
}

TEST_F(PlayTest, PlayerWithFewChipsIsOfferedMoreAtEachEntry) {
    const SavedPlayer player(Json{{"chips", 900}});
    const auto states =
        app::play(player.options("casinofarm"), "wait 8\nstate\nkey back\nfault cut 3\nwait 15\nstate");
    for (const Json& state : states) EXPECT_EQ(state["popups"], Json({"HurrahWidget"}));
}

// The player has fewer chips than the lowest bet on all lines, as after a lost double-up game.
TEST_F(PlayTest, SpinWithoutEnoughChipsShowsTheNeededAmount) {
    const SavedPlayer player(Json{{"chips", 100}});
    const auto states = app::play(player.options("casinofarm"),
                                  "wait 8\ntap @close\nwait 2\nstate\ntap @spin\nwait 2\nstate");
    EXPECT_EQ(states[0]["popups"], Json::array());
    EXPECT_EQ(states[1]["popups"], Json({"SlotsChipNeeded"}));
}

TEST_F(PlayTest, BankruptBonusOpensOverNoOtherPage) {
    struct Case {
        bool isSpinning;
        std::string steps;
        Json popups;
    };
    for (const auto& [isSpinning, steps, popups] :
         {Case{false, "tap 1040 60\nwait 4", {"BrokeWidget"}},  // the dimmed spin button shows no offer
          Case{false, "tap @buyChips\nwait 12\nkey back\nwait 1", {"BrokeWidget"}},
          Case{true, "tap @gifts\nwait 9", {"SlotsFestivalGiftsView"}}}) {
        const SavedPlayer player(Json{{"chips", 1300}, {"paid", true}, {"festivalGifts", 1}});
        Game game(player.options("slotLion"), true);
        app::play(game, R"(
            wait 9
            tap @betUp
            wait 0.5
            tap @betUp
            wait 3
            fault late bankruptbonus 3
            force none
            tap @spin
            wait 1
        )");
        if (!isSpinning) playUntil(game, 20, [&] { return stateReport(game)["spinning"] == false; });
        EXPECT_EQ(app::play(game, "wait 0.5\n" + steps + "\nstate").at(0)["popups"], popups) << steps;
    }
}

TEST_F(PlayTest, BankruptBonusComesBeforeTheRatingPage) {
    const SavedPlayer player(Json{{"chips", 300}, {"paid", true}});
    Game game(player.options("slotPirate"), true);
    app::play(game, "fault refused bankruptbonus\nwait 8");
    const auto& popups = slots::state().gameView.lock()->popups;
    popups->addRateFlow();
    popups->queueBankruptCheck();
    EXPECT_EQ(app::play(game, "wait 2\nstate").at(0)["popups"], Json({"BrokeWidget"}));
}

TEST_F(PlayTest, FreeSpinsArePaidWhenTheirLastRequestFails) {
    const auto playSeries = [](const std::string& fault) {
        const SavedPlayer player(Json{{"chips", 9000}});
        Game game(player.options("casinofarm"), true);
        app::play(game, "wait 8\n" + fault + "\nforce freespin\ntap @spin\nwait 26\ntap @start");
        const auto isOver = [&] { return findTappableByName(game, "back") != nullptr; };
        EXPECT_TRUE(playUntil(game, 120, {"win"}, isOver)) << fault;
        return app::play(game, "tap @back\nwait 10\ntap @rateClose\nwait 1\nstate").at(0);
    };
    const Json paid = playSeries("");
    EXPECT_GT(paid["chips"], 9000 - 250);
    for (const std::string fault : {"refused", "lost"}) {
        const Json state = playSeries("fault " + fault + " leavefreegame");
        EXPECT_TRUE(state["canPlay"]) << fault;
        EXPECT_EQ(state["chips"], paid["chips"]) << fault;
        EXPECT_EQ(state["shownChips"], state["chips"]) << fault;
    }
}

TEST_F(PlayTest, BetIsRestoredAfterRestart) {
    const SavedPlayer player;
    const Options options = player.options("casinofarm");
    EXPECT_EQ(app::play(options, "wait 8\ntap @betUp\nstate").at(0)["bet"], 20);
    EXPECT_EQ(app::play(options, "wait 8\nstate").at(0)["bet"], 20);
}

TEST_F(PlayTest, BetIsRestoredAfterTheProcessWasKilled) {
    const SavedPlayer player(Json{{"level", 60}});
    const fs::path store = fs::path(player.path) / "store.json", kept = store.string() + ".kept";
    Json chosen;
    {
        Game game(player.options("casinofarm"), true);
        chosen = app::play(game, "wait 8\ntap @betUp\nwait 1\nstate").at(0);
        game.engine().store().waitUntilSaved();
        fs::copy_file(store, kept);
    }
    fs::rename(kept, store);
    EXPECT_EQ(app::play(player.options("casinofarm"), "wait 8\nstate").at(0)["totalBet"], chosen["totalBet"]);
}

TEST_F(PlayTest, TruncatedLayoutsLogOneErrorEach) {
    const fs::path overlay = fs::temp_directory_path() / "overlay";
    const fs::path common = overlay / "Slots/SlotsCommon";
    fs::create_directories(common);
    for (const char* bar : {"Slots_TopBar.json", "Slots_BottomBar.json"}) std::ofstream(common / bar) << "{";
    const auto states = play("casinofarm", "wait 8\nstate\nkey back\nwait 5\nstate", overlay.string());
    fs::remove_all(overlay);
    EXPECT_TRUE(states[0]["canPlay"]);
    expectedErrors = 2;
    EXPECT_EQ(states[1]["scene"], "SlotsSmallHallScene");
}

TEST_F(PlayTest, ExceptionIsReportedAndTheGameContinues) {
    const SavedPlayer player;
    Game game(player.options("casinofarm"), true);
    app::play(game, "wait 8");
    game.engine().director().after(0, [] { throw std::runtime_error("no such symbol"); });
    const auto states = app::play(game, "force win\ntap @spin\nwait 20\nstate");
    EXPECT_GT(states[0]["win"], 0);
    expectedErrors = 4;  // two dashed lines, message and call stack

    std::ifstream file(player.path + "/errors.log");
    const std::string report{std::istreambuf_iterator<char>(file), {}};
    EXPECT_THAT(report, HasSubstr("script_error_message\n"));
    EXPECT_THAT(report, HasSubstr("no such symbol\n"));
}

TEST_F(PlayTest, AViewOfAnotherMachineTypeIsReported) {
    const SavedPlayer player;
    Options options = player.options("casinofarm");
    options.overlayFolder = player.path + "/overlay";
    const std::string path = "/Slots/casinofarm/casinofarm.json";
    fs::create_directories(fs::path(options.overlayFolder + path).parent_path());
    std::ifstream original(ASSETS_FOLDER + path);
    Json machine = Json::parse(original);
    machine["Room"]["view"] = "SlotsPrinceGameView";
    std::ofstream(options.overlayFolder + path) << machine;
    app::play(options, "wait 8\ntap @spin\nwait 10");
    expectedErrors = 8;  // four lines at the result, and four when the reels stop

    std::ifstream file(player.path + "/errors.log");
    const std::string report{std::istreambuf_iterator<char>(file), {}};
    EXPECT_THAT(report,
                HasSubstr("casinofarm.json names a view or page that needs SlotsTallSymbolStateManager; "
                          "the machine has SlotsPrinceGameView and SlotsFarmStateManager"));
}

TEST_F(PlayTest, LanguageChangeAppliesAtOnce) {
    const std::tuple<std::string, std::string, std::string> places[] = {
        {"", "slotTown", "BONUS-\nEINSATZ"}, {"", "", "Beliebt"}, {"Brasko", "", "WELTKARTE"}};
    for (const auto& [edition, room, text] : places) {
        Options options = headlessOptions(room);
        options.edition = edition;
        Game game(options, true);
        app::play(game, std::string("wait 8\n") + (edition.empty() ? "" : "tap @close\nwait 1\n") +
                            "tap @settings\nwait 1\ntap @language_de\nwait 8");
        EXPECT_TRUE(isNodeShown(*game.engine().director().runningScene(), text)) << text;
    }
}

TEST_F(PlayTest, EveryHallButtonOpensItsPage) {
    Game game(renderedOptions(""), true);
    const auto open = [&](const std::string& button, const std::string& page) {
        const auto states = app::play(game, "tap @" + button + "\nwait 2\nstate\nkey back\nwait 1\nstate");
        EXPECT_EQ(states[0]["popups"], Json::array({page})) << button;
        EXPECT_EQ(states[1]["popups"], Json::array()) << button;
    };
    app::play(game, "wait 4");
    open("settings", "SettingView");
    open("head", "ProfileView");
    open("store", "StoreView");
    open("tournament1", "SlotsTournamentMachineListView");
    EXPECT_EQ(app::play(game, "tap @back\nwait 3\nstate")[0]["scene"], "CasinoHallScene");
    open("quests", "HallDailyQuestView");
    open("wheel", "GameHallNewFreeSpinWidget");
}

TEST_F(PlayTest, CasinoHallPaysTheHourlyBonus) {
    const auto states = play("", "wait 4\ntap @back\nwait 3\nstate\ntap @hourly\nwait 3\nstate");
    EXPECT_EQ(states[1]["chips"], states[0]["chips"].get<int>() + 2200);
}

TEST_F(PlayTest, InvalidStepIsReported) {
    EXPECT_THAT(errorOf("wait 0.1\ndance"), HasSubstr("step 2, \"dance\": unknown step"));
    EXPECT_THAT(errorOf("tap @nowhere"), HasSubstr("no node named nowhere accepts taps"));
    EXPECT_THAT(errorOf("wait long"), HasSubstr("\"long\" is not a number"));
    EXPECT_THAT(errorOf("wait nan"), HasSubstr("\"nan\" is not a number"));
    EXPECT_THAT(errorOf("force luck"), HasSubstr("unknown result luck, must be one of big, bonus, "));
    EXPECT_THAT(errorOf("drag 1 2"), HasSubstr("wrong number of arguments"));
    EXPECT_EQ(errorOf("# a remark\n\nquit\ndance"), "");
}

TEST(DataFolderTest, DeletedFolderStaysLockedByItsGame) {
    const SavedPlayer player;
    {
        const DataFolder first(player.path);
        fs::remove_all(player.path);
        EXPECT_THROW(DataFolder second(player.path), std::runtime_error);
    }
    EXPECT_NO_THROW(DataFolder next(player.path));
}

TEST(OptionsTest, ReadsTheCommandLine) {
    const Options options =
        readOptions({"--edition", "Brasko", "--size", "1024x768", "--seed", "7", "--headless"});
    EXPECT_EQ(options.edition, "Brasko");
    EXPECT_EQ(options.window, (engine::Size{1024, 768}));
    EXPECT_EQ(options.seed, 7U);
    EXPECT_TRUE(options.headless);

    using Words = std::vector<std::string>;
    for (const Words& wrong :
         {Words{"--size", "big"}, Words{"--size", "0x0"}, Words{"--edition", "gold"}, Words{"--room"},
          Words{"--room", "nowhere"}, Words{"--seed", "-1"}, Words{"--fast"}}) {
        EXPECT_THROW(readOptions(wrong), BadOption) << wrong[0];
    }
    for (const Words& question : {Words{"--edition", "list"}, Words{"--help"}})
        EXPECT_THROW(readOptions(question), TextRequested) << question[0];
}

}  // namespace
}  // namespace app
