// Whole visits to a machine: through everything that it has, and back to the lobby.
#include <gmock/gmock.h>

#include <iostream>
#include <map>
#include <set>

#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"
#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "Slots/App/View/Base/SlotsSpinItemsWidget.h"
#include "app/Game.h"
#include "app/ScriptedPlay.h"
#include "app/StateReport.h"
#include "engine/base/Json.h"
#include "engine/base/Log.h"

namespace app {
namespace {

// Plays a machine like a patient player and checks that it comes to rest with the right chips.
// spin() forces an outcome and starts the reels, and playOn() then answers whatever opens until
// the next spin is possible, collecting the names of the pages in "seen". The tests look there to
// learn which features have appeared. leave() comes last, as it returns to the lobby and judges
// the errors logged during the visit.
struct MachineJourneyTest : testing::Test {
    explicit MachineJourneyTest(const std::string& room = "") : MachineJourneyTest(unseen(room)) {}
    explicit MachineJourneyTest(const Options& options) : game(options, true) {
        // Errors from constructing the game are dropped here, while those of the first five
        // seconds already count.
        engine::Log::reset();
        game.play(5);
    }

    void step(const std::string& line) { script.step(line); }

    // Answers whatever asks for the player, until the next spin can start.
    void playOn() {
        // Buttons that only lead onwards. "spin" and "gamble" are left out, since tapping them
        // would start something new instead of finishing what is open.
        static const std::set<std::string> answers{
            "start",    "back",      "btnEnd",   "rateClose", "levelUpCollect",
            "cropHelp", "wheelSpin", "leftDoor", "rightDoor", "newMachineClose"};
        for (int second = 0; second < 600; ++second) {
            const auto state = stateReport(game);
            // Pages are noted once per pass, before the check for rest, so the last one is not
            // missed. A page that opens and closes between two passes is not noted.
            for (const auto& popup : state["popups"]) seen.insert(popup.get<std::string>());
            if (state["canPlay"] == true && state["popups"].empty()) {
                game.play(3);  // the counter comes to rest; or the crop grows first
                const auto atRest = stateReport(game);
                // Something has started during the three seconds, so the machine was not at rest
                // after all and the loop goes on.
                if (atRest["canPlay"] == false) continue;
                EXPECT_EQ(atRest["shownChips"], atRest["chips"]);
                return;
            }
            std::vector<std::string> open;
            for (const auto& node : namedTouchables(game)) {
                const std::string& name = node->name();
                const bool isTarget = name.starts_with("egg") || name.starts_with("flower") ||
                                      name.starts_with("scarecrow") || name.starts_with("item");
                if (isTarget || answers.contains(name)) open.push_back(name);
            }
            // The index moves on with the passes, so a node that does not react cannot hold up the
            // rest. With three eggs open, pass 7 taps index 1 and pass 8 index 2.
            if (!open.empty()) step("tap @" + open[static_cast<std::size_t>(second) % open.size()]);
            if (state["popups"].dump().find("SlotsEgyptOldBonusWidget") != std::string::npos)
                step("tap 533 220");
            game.play(1);
        }
        ADD_FAILURE() << "the machine never came to rest: " << stateReport(game).dump();
    }

    void spin(const std::string& outcome) {
        step("force " + outcome);
        step("tap @spin");
        // Gives the spin time to start before playOn() looks, which could otherwise take the state
        // before it for rest.
        game.play(1);
        playOn();
    }

    // Guesses red until it has won or lost.
    void doubleUp(bool untilLost) {
        // Each attempt needs a fresh win to stake. If the guess went the other way, playOn()
        // brings the machine to rest and the next attempt begins.
        for (int attempt = 0; attempt < 20; ++attempt) {
            spin("big");
            step("tap @gamble");
            game.play(2);
            step("tap @guessRed");
            game.play(8);
            // A lost guess closes the page, while a won one leaves it open for another guess or
            // for cashing out.
            const bool hasLost = stateReport(game)["popups"].empty();
            if (!hasLost) step("tap @spin");  // cashes out
            playOn();
            if (hasLost == untilLost) return;
        }
        ADD_FAILURE() << "twenty guesses all went the same way";
    }

    void leave() {
        step("tap @exit");
        game.play(5);
        EXPECT_EQ(stateReport(game)["scene"], "SlotsSmallHallScene");
        // Works in both directions: a normal visit must log no error, and a bare one must log at
        // least one, which shows that pictures really were missing.
        EXPECT_EQ(engine::Log::errorCount() > 0, isBare);
    }

    bool isBare = false;
    Game game;
    // Must stay below "game", which it is constructed from.
    ScriptedPlay script{game, std::cout};
    std::set<std::string> seen;
};

using FarmJourneyTest = MachineJourneyTest;

TEST_F(FarmJourneyTest, EverythingPlaysToItsEndAndPaysWhatItShows) {
    step("tap @casinofarm");
    game.play(8);
    ASSERT_EQ(stateReport(game)["room"], "casinofarm");

    spin("win");
    spin("freespin");
    EXPECT_THAT(seen, testing::Contains("SlotsFarmFreeSpinEndWidgetLocalized"));

    const std::set<std::string> games{"SlotsFarmWheelBonusWidget", "SlotsFarmEggBonusWidget",
                                      "SlotsBonusFarmFlowerWidget"};
    // The forced bonus does not say which of the games comes, so it is repeated until each has
    // been seen, at most 30 times. std::ranges::includes needs sorted ranges, which sets are.
    for (int i = 0; i < 30 && !std::ranges::includes(seen, games); ++i) spin("bonus");
    EXPECT_TRUE(std::ranges::includes(seen, games));

    // First plays until a guess is won, then until one is lost, so both ways out of the page are
    // covered.
    doubleUp(false);
    doubleUp(true);

    for (int i = 0; i < 60; ++i) spin("none");
    // Taken right before the tap, so the gain can be put down to the crop and not to the spins.
    const auto before = stateReport(game);
    step("tap @crop");
    game.play(20);
    EXPECT_GT(stateReport(game)["chips"], before["chips"]);
    playOn();
    leave();
}

// The order of the steps after a spin decides it: the end page comes before the next automatic spin.
TEST_F(FarmJourneyTest, AutoSpinGoesOnAfterAFreeSeries) {
    step("tap @casinofarm");
    game.play(8);
    step("force freespin");
    // Holding needs coordinates, so the button is looked up for its position. Two seconds on it
    // start the automatic spins.
    for (const auto& node : namedTouchables(game)) {
        if (node->name() != "spin") continue;
        const engine::Point place = node->worldPosition();
        step("hold " + std::to_string(place.x) + " " + std::to_string(place.y) + " 2");
        break;
    }
    playOn();
    EXPECT_THAT(seen, testing::Contains("SlotsFarmFreeSpinEndWidgetLocalized"));
    bool hasSpun = false;
    // Nothing is tapped from here on, so a spin that starts must be an automatic one.
    for (int second = 0; second < 20 && !hasSpun; ++second) {
        game.play(1);
        hasSpun = stateReport(game)["spinning"] == true;
    }
    EXPECT_TRUE(hasSpun);
}

// Symbols change where nobody sees them: the player never watches a picture turn into another. The player's
// stop leaves them the shortest way.
TEST_F(FarmJourneyTest, ResultsRollIntoTheirPlaces) {
    step("tap @casinofarm");
    game.play(8);
    for (const bool isStopped : {false, true}) {
        step("force none");
        step("tap @spin");
        const auto reels = slots::app().stateManager->gameView.lock()->spinItemsView;
        const int last = reels->tableColumnCount;
        // Advances frame by frame until the last reel has its spin flow; a stop before that would
        // not meet all reels in motion.
        for (int tick = 0; tick < 600 && !reels->spinWorkflow.getSpinFlow(last); ++tick) game.engine().step();
        if (isStopped) reels->stopSpin();

        // Picture and height of each symbol in the frame before, by its address.
        std::map<const slots::SlotsItemSprite*, std::pair<int, float>> before;
        int jumps = 0;
        for (int tick = 0; tick < 600 && reels->spinningCount > 0; ++tick) {
            game.engine().step();
            for (const auto& symbol : reels->itemList) {
                const float y = symbol->position().y;
                const auto old = before.find(symbol.get());
                // Symbols move down and re-enter at the top, so a rise of more than 50 is a trip
                // round, where a new picture is allowed. From -20 to 400 is such a trip; from 100
                // to 80 with another picture counts as a jump.
                const bool hasGoneRound = old != before.end() && y > old->second.second + 50;
                if (old != before.end() && !hasGoneRound && symbol->itemId != old->second.first) ++jumps;
                before[symbol.get()] = {symbol->itemId, y};
            }
        }
        // The loop also ends after 600 frames, so this tells a real stop from running out of time.
        EXPECT_EQ(reels->spinningCount, 0);
        EXPECT_EQ(jumps, 0) << (isStopped ? "stopped by the player" : "by themselves");
        playOn();
    }
}

TEST_F(FarmJourneyTest, ReelsThatAreEndedFromOutsideComeToRest) {
    step("tap @casinofarm");
    game.play(8);
    step("force freespin");
    step("tap @spin");
    const auto reels = slots::app().stateManager->gameView.lock()->spinItemsView;
    // Looks at the first column only and compares each symbol with its default position, with a
    // tolerance of 0.1 for rounding.
    const auto areAtRest = [&] {
        for (int row = 1; row <= reels->tableRowCount; ++row) {
            const slots::Cell cell{1, row};
            const auto away = reels->item(cell)->position() - reels->getElementDefaultPostion(cell.col, row);
            if (away.length() > 0.1F) return false;
        }
        return true;
    };
    game.play(25);
    step("tap @start");
    // Checks ten times a second, for up to 20 seconds, to catch the moment when symbols have left
    // their places.
    for (int tenth = 0; tenth < 200 && areAtRest(); ++tenth) game.play(0.1);
    ASSERT_FALSE(areAtRest());  // symbols fall

    // Called in the middle of the fall; within a second the symbols must be back in their places.
    reels->stopSpinForced();
    game.play(1);
    EXPECT_TRUE(areAtRest());
}

struct EgyptJourneyTest : MachineJourneyTest {
    EgyptJourneyTest() : MachineJourneyTest("casinoegypt") {}
};

TEST_F(EgyptJourneyTest, EverythingPlaysToItsEndAndPaysWhatItShows) {
    // The game opens directly in the room, so pages shown on entry are answered before the first
    // spin.
    playOn();
    spin("win");
    spin("freespin");
    EXPECT_THAT(seen, testing::Contains("SlotsFarmFreeSpinEndWidgetLocalized"));

    const std::set<std::string> games{"SlotsEgyptOldBonusWidget", "SlotsBonusEgyptWidget"};
    for (int i = 0; i < 20 && !std::ranges::includes(seen, games); ++i) spin("bonus");
    EXPECT_TRUE(std::ranges::includes(seen, games));

    step("tap @maxBet");
    // Earlier spins may have shown the lesser celebrations, which would fail the checks below.
    seen.clear();
    spin("jackpot");
    EXPECT_THAT(seen, testing::Contains("SlotsJackpotWinWidget"));
    // One celebration a win, and every line that is shown has symbols on it.
    for (const char* lesser : {"SlotsMegaWinWidget", "SlotsBigWinWidget", "SlotsFiveKindEffectWidget"}) {
        EXPECT_THAT(seen, testing::Not(testing::Contains(lesser)));
    }
    const auto& model = *slots::app().stateManager;
    for (int line = 1; line <= model.getLineCount(); ++line) {
        // The model still holds the jackpot spin. A winning line without symbols fails here, and
        // so does a line with symbols that did not win.
        EXPECT_EQ(model.getLineIsWin(line), model.getLineElementCount(line) > 0) << "line " << line;
    }
    leave();
}

struct BareJourneyTest : MachineJourneyTest, testing::WithParamInterface<const char*> {
    BareJourneyTest() : MachineJourneyTest(withoutPictures()) { isBare = true; }
    // Static because it runs before the base class is constructed, when there is no object to call
    // it on; GetParam() is static too.
    static Options withoutPictures() {
        Options options = unseen(GetParam());
        options.bare = true;
        return options;
    }
};

TEST_P(BareJourneyTest, AMachineWithoutAnyPicturePlaysToItsEnd) {
    playOn();
    for (const char* outcome : {"big", "freespin", "bonus", "bonus", "bonus", "levelup"}) spin(outcome);
    // The paytable has to open first, as the other two buttons belong to it.
    for (const char* button : {"paytable", "next", "close"}) {
        step(std::string("tap @") + button);
        game.play(1);
    }
    leave();
}

INSTANTIATE_TEST_SUITE_P(Rooms, BareJourneyTest, testing::Values("casinofarm", "casinoegypt"));

}  // namespace
}  // namespace app
