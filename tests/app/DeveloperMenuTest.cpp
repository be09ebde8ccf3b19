// Tests that press the buttons of the scenes in the developer menu. New scenes are covered automatically.
#include <gtest/gtest.h>

#include <algorithm>
#include <set>

#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"
#include "Slots/App/PlayState.h"
#include "Slots/App/Test/SlotsTestMainMenu.h"
#include "app/StateReport.h"
#include "engine/base/ClassName.h"
#include "engine/base/Log.h"
#include "tests/app/ScriptSteps.h"

namespace app {
namespace {

using slots::SlotsTestMainMenu;
using slots::TestBaseScene;

constexpr double DISPLAY_SECONDS = 3;
constexpr engine::Size WIDE_WINDOW{1136, 640};
constexpr engine::Size NARROW_WINDOW{960, 640};  // with drawn pages

struct DeveloperMenuTest : testing::TestWithParam<engine::Size> {
    DeveloperMenuTest() {
        engine::Log::reset();
        Options options = GetParam() == NARROW_WINDOW ? renderedOptions("") : headlessOptions("");
        if (GetParam() == NARROW_WINDOW) options.edition = "Brasko";  // machines without seats
        options.opensDeveloperMenu = true;
        options.window = GetParam();
        game.emplace(options, true);
        play(*game, "wait 1\ntap @Login\nwait 2\ntap @Enterroom\nwait 1");
    }

    engine::Director& director() { return game->engine().director(); }
    template <class Scene = TestBaseScene>
    engine::Ref<Scene> scene() {
        return std::dynamic_pointer_cast<Scene>(director().runningScene());
    }
    void tap(engine::Point place) {
        game->engine().drawFrame();  // shows the result of the last tap
        director().pointerDown(place);
        game->play(0.05);
        director().pointerUp(place);
    }
    void tap(std::size_t button) {
        const engine::Node& node = *scene()->testButtons()[button];
        const float reach = node.size().width * node.scaleX() / 2;
        ASSERT_GE(node.position().x, reach) << node.name();
        if (node.position().x + reach > director().screen().width) return;  // skips buttons for wider windows
        const auto place = director().findTapPoint(node);
        ASSERT_TRUE(place) << node.name() << " is covered by another node";
        tap(*place);
        game->play(DISPLAY_SECONDS);
    }
    // Presses the back key, which closes a page above the scene. If none is open, some scenes close
    // themselves.
    void goBack() {
        // Closes the tip by its button, as it ignores the back key.
        if (findTappableByName(*game, "tipClose")) return (void)play(*game, "tap @tipClose");
        director().keyReleased(engine::Key::Back, 0);
    }
    // Presses back until the menu is shown. Pages above the scene close first, and celebrations ignore the
    // key for a while.
    void leave() {
        constexpr int MAX_PRESSES = 8;
        for (int i = 0; i < MAX_PRESSES && !scene<SlotsTestMainMenu>(); ++i) {
            if (findTappableByName(*game, "Back")) {
                play(*game, "tap @Back");
            } else {
                goBack();
            }
            game->play(2);
        }
    }

    std::optional<Game> game;
};

// Visit to one scene of the menu: presses its buttons and taps other nodes.
class SceneTester {
  public:
    SceneTester(DeveloperMenuTest& test, std::size_t entry) : test_(test), entry_(entry) { enter(); }

    // Returns false if the menu entry works without a scene.
    bool isInScene() { return !test_.scene<SlotsTestMainMenu>(); }
    void pressAll() {
        touchedNames_.clear();
        knownNodes_.clear();
        touchNewNodes("");
        returnToButtons();
        for (std::size_t button = 0; button < scene_->testButtons().size(); ++button) {
            pressRepeatedly(button);
            ASSERT_FALSE(testing::Test::HasFatalFailure());
        }
    }

  private:
    void enter() {
        test_.tap(entry_);
        scene_ = test_.scene();
        ASSERT_TRUE(scene_);
        knownNodes_ = test_.director().findTappable();
    }

    // Presses a test button until it shows no more nodes that are untested. Some buttons open a menu that
    // closes after each choice, so each of its items needs another press.
    void pressRepeatedly(std::size_t button) {
        constexpr int MAX_PRESSES = 8;
        const std::string name = scene_->testButtons()[button]->name();
        bool isNew = true;
        for (int press = 0; press < MAX_PRESSES && isNew; ++press) {
            knownNodes_ = test_.director().findTappable();
            test_.tap(button);
            if (testing::Test::HasFatalFailure()) return;
            isNew = touchNewNodes(name);
            ASSERT_EQ(engine::Log::errorCount(), 0) << name;
            returnToButtons();
        }
    }
    bool touchNewNodes(const std::string& button) {
        constexpr int MAX_TOUCHES = 6;
        int touches = 0;
        for (; touches < MAX_TOUCHES && test_.scene() == scene_; ++touches) {
            const auto open = test_.director().findTappable();
            const auto next = std::ranges::find_if(open, [&](const auto& node) {
                const bool isButton = node->parent() == scene_->testButtons().front()->parent();
                return !isButton && !touchedNames_.contains(button + nameOf(*node)) &&
                       std::ranges::count(knownNodes_, node) == 0;
            });
            if (next == open.end()) break;
            touchedNames_.insert(button + nameOf(**next));
            test_.tap(*test_.director().findTapPoint(**next));
            test_.game->play(1);
        }
        return touches > 0;
    }
    // Returns the node's name, or its class for unnamed nodes, which often exist in large numbers.
    static std::string nameOf(const engine::Node& node) {
        return node.name().empty() ? engine::className(typeid(node)) : node.name();
    }
    // Closes everything above the buttons. If this closes the scene too, opens the scene again.
    void returnToButtons() {
        constexpr int MAX_PRESSES = 20;      // celebrations take time
        constexpr int BACK_KEY_PRESSES = 6;  // then closes scenes directly
        for (int i = 0; i < MAX_PRESSES && isInScene() && !areButtonsReachable(); ++i) {
            if (i < BACK_KEY_PRESSES) {
                test_.goBack();
            } else {
                test_.director().popScene();
            }
            test_.game->play(1);
        }
        if (!isInScene()) enter();
    }
    bool areButtonsReachable() {
        return test_.scene() == scene_ &&
               std::ranges::all_of(scene_->testButtons(), [this](const auto& button) {
                   return test_.director().findTapPoint(*button).has_value();
               });
    }

    DeveloperMenuTest& test_;
    const std::size_t entry_;
    engine::Ref<TestBaseScene> scene_;
    std::vector<engine::Ref<engine::Node>> knownNodes_;  // before the last press
    std::set<std::string> touchedNames_;
};

TEST_P(DeveloperMenuTest, EveryButtonWorksTwiceAndEverySceneCanBeClosed) {
    const int rounds = GetParam() == WIDE_WINDOW ? 2 : 1;
    for (std::size_t entry = 0; entry < scene()->testButtons().size(); ++entry) {
        const std::string name = scene()->testButtons()[entry]->name();
        if (name == "gamescene" || name == "hostevents")
            continue;  // these leave the menu and have tests of their own
        SCOPED_TRACE(name);
        SceneTester visit(*this, entry);
        for (int round = 0; round < rounds && visit.isInScene() && !HasFatalFailure(); ++round)
            visit.pressAll();
        leave();
        ASSERT_TRUE(scene<SlotsTestMainMenu>());
        ASSERT_EQ(engine::Log::errorCount(), 0);
    }
}

TEST_P(DeveloperMenuTest, TheMachineScreenOpensAndCanBePlayed) {
    play(*game, "tap @Switch\nwait 1");  // hides the buttons
    EXPECT_FALSE(findTappableByName(*game, "gamescene"));
    play(*game, "tap @Switch\nwait 1");
    const auto& buttons = scene()->testButtons();
    const auto found = std::ranges::find(buttons, "gamescene", &engine::Node::name);
    tap(static_cast<std::size_t>(found - buttons.begin()));
    game->play(15);  // longer than the screen waits for the server
    const auto play = slots::playState();
    ASSERT_TRUE(play);
    EXPECT_TRUE(play->canPlay);
    EXPECT_EQ(engine::Log::errorCount(), 0);
}

TEST_P(DeveloperMenuTest, ReelsSpinAndStopByButton) {
    play(*game, "tap @spintest\nwait 3\ntap @startspin\nwait 2\ntap @getresult\nwait 5\ntap @Back\nwait 1");
    EXPECT_TRUE(scene<SlotsTestMainMenu>());
    EXPECT_EQ(engine::Log::errorCount(), 0);
}

INSTANTIATE_TEST_SUITE_P(Windows, DeveloperMenuTest, testing::Values(WIDE_WINDOW, NARROW_WINDOW));

}  // namespace
}  // namespace app
