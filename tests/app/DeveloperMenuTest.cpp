// Every button of every test scene, so that a new scene is covered once the menu leads to it.
#include <gtest/gtest.h>

#include <algorithm>
#include <set>

#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"
#include "Slots/App/PlayState.h"
#include "Slots/App/Test/SlotsTestMainMenu.h"
#include "app/StateReport.h"
#include "engine/base/Log.h"
#include "tests/app/Steps.h"

namespace app {
namespace {

using slots::SlotsTestMainMenu;
using slots::TestBaseScene;

constexpr double SEEN = 4;  // seconds that each thing has to show itself

struct DeveloperMenuTest : testing::TestWithParam<engine::Size> {
    DeveloperMenuTest() {
        engine::Log::reset();
        Options options = unseen("");
        options.testMenu = true;
        options.window = GetParam();
        game.emplace(options, true);
        game->play(1);
    }

    template <class Scene = TestBaseScene>
    engine::Ref<Scene> scene() {
        return std::dynamic_pointer_cast<Scene>(game->engine().director().runningScene());
    }
    void tap(std::size_t button) {
        const engine::Node& node = *scene()->testButtons()[button];
        const float reach = node.size().width * node.scaleX() / 2;
        ASSERT_GE(node.position().x, reach) << node.name();
        ASSERT_LE(node.position().x + reach, game->engine().director().screen().width) << node.name();
        const auto place = game->engine().director().touchSpot(node);
        ASSERT_TRUE(place) << node.name();
        game->engine().director().pointerDown(*place);
        game->play(0.05);
        game->engine().director().pointerUp(*place);
        game->play(SEEN);
    }
    // Pages that lie over the scene go first, and celebrations take their time.
    void leave() {
        constexpr int MOST_PRESSES = 8;
        for (int i = 0; i < MOST_PRESSES && !scene<SlotsTestMainMenu>(); ++i) {
            game->engine().director().keyReleased(engine::Key::Back, 0);
            game->play(2);
        }
    }

    std::optional<Game> game;
};

TEST_P(DeveloperMenuTest, EveryButtonDoesItsWorkWithoutAnErrorAndEverySceneCanBeLeft) {
    const std::size_t entries = scene()->testButtons().size();
    for (std::size_t entry = 0; entry < entries; ++entry) {
        std::size_t buttons = 1;
        for (std::size_t button = 0; button < buttons; ++button) {
            const std::string name = scene()->testButtons()[entry]->name();
            if (name == "gamescene") break;  // leads out of the menu
            tap(entry);
            ASSERT_TRUE(scene()) << name;
            if (scene<SlotsTestMainMenu>()) break;  // does its work without a scene
            buttons = scene()->testButtons().size();
            const std::string pressed = name + ", " + scene()->testButtons()[button]->name();
            tap(button);
            leave();
            ASSERT_TRUE(scene<SlotsTestMainMenu>()) << pressed;
            ASSERT_EQ(engine::Log::errorCount(), 0) << pressed;
        }
    }
}

TEST_P(DeveloperMenuTest, TheMachineScreenOpensAndCanBePlayed) {
    const auto& buttons = scene()->testButtons();
    const auto found = std::ranges::find(buttons, "gamescene", &engine::Node::name);
    tap(static_cast<std::size_t>(found - buttons.begin()));
    game->play(15);  // longer than the screen waits for the server
    const auto play = slots::playState();
    ASSERT_TRUE(play);
    EXPECT_TRUE(play->canPlay);
    EXPECT_EQ(engine::Log::errorCount(), 0);
}

// The server draws what the reels show and what the card game doubles.
TEST_P(DeveloperMenuTest, ReelsAndCardGameArePlayedForReal) {
    play(*game, "tap @spintest\nwait 3");
    std::set<std::vector<int>> results;
    for (int spin = 0; spin < 3; ++spin) {
        play(*game, "tap @startspin\nwait 2\ntap @getresult\nwait 5");
        results.insert(slots::state().result().elementResultList);
    }
    EXPECT_EQ(results.size(), 3U);

    play(*game, "tap @Back\nwait 1\ntap @InnerGames\nwait 3\ntap @GuessPoker\nwait 3\ntap @guessHearts");
    EXPECT_FALSE(touchableNamed(*game, "guessHearts"));  // until the card has been seen
    game->play(6);
    const bool hasWon = touchableNamed(*game, "guessHearts") != nullptr;
    EXPECT_EQ(stateReport(*game)["popups"].size(), hasWon ? 1U : 0U);
    EXPECT_EQ(engine::Log::errorCount(), 0);
}

INSTANTIATE_TEST_SUITE_P(Windows, DeveloperMenuTest,
                         testing::Values(engine::Size{1136, 640}, engine::Size{960, 640}));

}  // namespace
}  // namespace app
