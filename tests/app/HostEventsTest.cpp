// Tests of events that a host can send to the game, raised from the developer menu.
#include <gtest/gtest.h>

#include "app/StateReport.h"
#include "engine/base/Log.h"
#include "tests/app/NodeSearch.h"
#include "tests/app/ScriptSteps.h"

namespace app {
namespace {

// These tests raise host events by pressing buttons of the developer menu and check where the
// player ends up. A table row names the button, the scene and room that must result, and
// optionally a node that must be visible there. raiseAll() plays the rows in order within one
// running game, so whatever one event changes is still in place for the next. After a row, the
// back key has to lead to the menu again, because the next button is tapped there.
struct ExpectedEvent {
    std::string button;
    std::string scene;
    std::string room;
    std::string seen;  // node that must be visible; "" for none
};

// Raises each event from the menu and returns to the menu.
void raiseAll(const std::string& edition, const std::vector<ExpectedEvent>& events) {
    // The error count belongs to the whole process, so it is cleared before the game starts; the
    // check at the end then covers the start and all the rows.
    engine::Log::reset();
    Options options = renderedOptions("");
    options.opensDeveloperMenu = true;
    options.edition = edition;
    Game game(options, true);
    play(game, "wait 1\ntap @Login\nwait 2\ntap @hostevents\nwait 1");
    for (const ExpectedEvent& event : events) {
        play(game, "tap @" + event.button);
        // Scene, room and node must match in the same report. For "follow,poor" that means the
        // lobby, an empty room name and the text about too few chips, together.
        const auto isShown = [&] {
            const auto state = stateReport(game);
            return state["scene"] == event.scene && state["room"] == event.room &&
                   (event.seen.empty() || isNodeShown(*game.engine().director().runningScene(), event.seen));
        };
        // Polling for up to 25 seconds lets quick events go on at once and gives slow ones time. A
        // miss is reported with the current state, and the row still tries to go back.
        EXPECT_TRUE(playUntil(game, 25, isShown)) << event.button << " " << stateReport(game).dump();
        play(game, "wait 0.5\nkey back\nwait 1");
        // This one is fatal, since the buttons of later rows cannot be reached from another scene.
        ASSERT_EQ(stateReport(game)["scene"], "HostEventsTest") << event.button;
    }
    EXPECT_EQ(engine::Log::errorCount(), 0);
}

TEST(HostEventsTest, EachShowsItsEffectAndReturnsToTheMenu) {
    const std::string lobby = "SlotsSmallHallScene", machine = "SlotsGameScene", casino = "CasinoHallScene";
    raiseAll("", {{"friendsplay", lobby, "", "avatar_3_round.png"},
                  {"followfriend", machine, "casinofarm", ""},
                  {"follow,fetch", lobby, "", "hall_ring.png"},
                  {"follow,locked", lobby, "", "unlockMachine"},
                  {"follow,full", lobby, "", "Current table is full!"},
                  {"follow,poor", lobby, "", "Oops...not enough chips."},
                  {"follow,gone", lobby, "", "Your friend has just left."},
                  {"joinbyprofile", machine, "casinofarm", ""},
                  {"tournaments", lobby, "", "tournament2"},
                  {"battlegame", lobby, "", "Slots/tournament/slots_tournament_btn_quickshot.png"},
                  {"christmas", lobby, "", "slots_lock_xmas.png"},
                  {"luckystar", machine, "casinofarm", "luckyStar"},
                  {"chipssent", machine, "casinofarm", "Common/common_sendchips_icon.png"},
                  {"festivalgift", machine, "casinofarm", "Slots/SlotsCommon/Slots_festivalGift_light.png"},
                  {"orderedstops", machine, "casinofarm", "choice1"},
                  {"othermachine", machine, "slotPirate", ""},
                  {"tothelobby", lobby, "", ""},
                  {"outofgame", lobby, "", ""},
                  {"tothecasino", casino, "", ""}});
}

// This edition has a different scene as its lobby, so the row expects the world instead of the
// small hall.
TEST(HostEventsTest, OffersAreShownInWorlds) {
    const std::string world = "KZHallScene";
    raiseAll("Brasko", {{"fewchips", world, "", "buy1"}});
}

}  // namespace
}  // namespace app
