// Tests of machines that continue after a lost connection or a restart.
#include <gmock/gmock.h>

#include "Slots/App/View/Adventure/SlotsAdventureStateManager.h"
#include "Slots/App/View/Base/AnimatedPicture.h"
#include "Slots/App/View/Base/SlotsBaseFreeSpinEndWidget.h"
#include "Slots/App/View/InnerGames/BonusBet.h"
#include "Slots/App/View/Public/PlayerPanel.h"
#include "tests/app/MachinePlaythrough.h"
#include "tests/app/SavedPlayer.h"

namespace app {
namespace {

struct FreeSpinsTest : MachinePlaythroughTest {
    explicit FreeSpinsTest(const Options& options) : MachinePlaythroughTest(options) {
        recordScreenNodes();
        playUntilIdle();
        step("force freespin");
        step("tap @spin");
        playUntil(game, 30, [] { return !view().isSpinning(); });
    }
    void TestBody() override {}

    void loseConnection() {
        step("fault cut 3");
        game.play(5);
    }
    static slots::SlotsBaseGameView& view() { return *slots::state().gameView.lock(); }
};

// Returns the pictures that make up the machine screen, and whether the seats are visible.
std::vector<std::string> visiblePictures(const slots::SlotsBaseGameView& view) {
    std::vector<std::string> seen{view.playerView->visible() ? "seats" : "no seats"};
    const std::vector<engine::Ref<engine::Sprite>> pictures{view.bg, view.tableFg, view.tableBg};
    for (const auto& picture : pictures) {
        seen.push_back(picture->picture());
        for (const auto& child : picture->children())
            if (const auto part = std::dynamic_pointer_cast<engine::Sprite>(child))
                seen.push_back(part->picture());
    }
    return seen;
}

const engine::Node* findEndPage(const engine::Node& node) {
    if (dynamic_cast<const slots::SlotsBaseFreeSpinEndWidget*>(&node)) return &node;
    for (const auto& child : node.children())
        if (const auto* page = findEndPage(*child)) return page;
    return nullptr;
}

struct ReconnectTest : FreeSpinsTest, testing::WithParamInterface<std::string> {
    ReconnectTest() : FreeSpinsTest(headlessOptions(GetParam())) {}
};

TEST_P(ReconnectTest, RestoresTheFreeSpinScenery) {
    playSeriesDownTo(2);
    const auto before = visiblePictures(view());
    loseConnection();
    playSeriesDownTo(1);
    // Skips the machine Cherry Blossom, which changes its background only after the celebration.
    if (GetParam() != "slotJapan") {
        EXPECT_EQ(visiblePictures(view()), before);
    }

    // Loses the connection again during the last free spin. The end page must still appear.
    step("force win");
    const auto isLast = [] { return slots::state().freeSpinCount() == 0 && view().isSpinning(); };
    ASSERT_TRUE(tapUntil(60, isLast)) << stateReport(game).dump();
    loseConnection();
    const auto isEndPageOpen = [] { return findEndPage(view()) != nullptr; };
    EXPECT_TRUE(tapUntil(600, isEndPageOpen)) << stateReport(game).dump();
    playUntilIdle();
}

INSTANTIATE_TEST_SUITE_P(Rooms, ReconnectTest, testing::ValuesIn(openRooms()),
                         [](const auto& room) { return room.param; });

// Returns the number of symbols hidden below the blue dragon's wilds.
int frozenCells(const slots::SlotsBaseGameView& view) {
    int cells = 0;
    const auto& reels = *view.spinItemsView;
    for (int column = 1; column <= reels.tableColumnCount; ++column)
        for (int row = 1; row <= reels.tableRowCount; ++row)
            if (!reels.item({column, row})->visible()) ++cells;
    return cells;
}

bool areFreeSpinsOver() {
    const auto& series = slots::state().freeSpins();
    return series && series->stage == slots::FreeSpins::Stage::Over;
}

TEST(BlueDragonTest, IsRestoredUntilTheEndPageHasClosed) {
    bool isBlue = false;
    for (int seed = 1; seed <= 20 && !isBlue; ++seed) {
        Options options = headlessOptions("slotAdventure");
        options.seed = seed;
        FreeSpinsTest visit(options);
        visit.playSeriesDownTo(2);
        const auto isBlueNow = [] {
            return slots::adventureState().featureMode == slots::SlotsAdventureStateManager::BlueDragon;
        };
        isBlue = isBlueNow();
        if (!isBlue) continue;
        const int frozen = frozenCells(visit.view());
        ASSERT_GT(frozen, 0);
        visit.loseConnection();
        const auto isFrozenAgain = [&] { return frozenCells(visit.view()) >= frozen; };
        EXPECT_TRUE(visit.tapUntil(30, isFrozenAgain))
            << "the next free spin freezes all previously frozen reels";

        ASSERT_TRUE(visit.tapUntil(60, areFreeSpinsOver));
        visit.loseConnection();
        EXPECT_TRUE(isBlueNow());
        visit.playUntilIdle();
        EXPECT_TRUE(visit.isOpen("boy")) << "the treasure map is shown again";
    }
    EXPECT_TRUE(isBlue) << "no seed led to the blue dragon";
}

// Covers a machine with a page to choose the bonus game and one without.
TEST(PendingBonusGameTest, PaysByTheTotalBetThatWonIt) {
    for (const char* room : {"casinofarm", "slotPirate"}) {
        const SavedPlayer player;
        const Options options = player.options(room);
        const auto before = play(options, "wait 12\ntap @betUp\nstate\nforce bonus\ntap @spin\nwait 1");
        // Deletes the device's settings with the last bet, as if the player used another device.
        std::filesystem::remove(player.path + "/store.json");
        Game game(options, true);
        game.play(12);
        EXPECT_LT(slots::state().getTotalBet(), before.at(0)["totalBet"]) << room;
        EXPECT_EQ(slots::bonusTotalBet(), before.at(0)["totalBet"]) << room;
    }
}

}  // namespace
}  // namespace app
