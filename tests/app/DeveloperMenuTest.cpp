// Every button of every test scene, so that a new scene is covered once the menu leads to it.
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

constexpr double DISPLAY_SECONDS = 3;  // seconds that each thing has to show itself
constexpr engine::Size WIDE_WINDOW{1136, 640};
constexpr engine::Size NARROW_WINDOW{960, 640};  // here somebody looks whether all has its place

struct DeveloperMenuTest : testing::TestWithParam<engine::Size> {
    DeveloperMenuTest() {
        engine::Log::reset();
        Options options = GetParam() == NARROW_WINDOW ? renderedOptions("") : headlessOptions("");
        if (GetParam() == NARROW_WINDOW) options.edition = "Brasko";  // whose machines have no seats
        options.testMenu = true;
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
        game->engine().drawFrame();  // with what the last tap has brought
        director().pointerDown(place);
        game->play(0.05);
        director().pointerUp(place);
    }
    void tap(std::size_t button) {
        const engine::Node& node = *scene()->testButtons()[button];
        const float reach = node.size().width * node.scaleX() / 2;
        ASSERT_GE(node.position().x, reach) << node.name();
        if (node.position().x + reach > director().screen().width) return;  // wants a wider window
        const auto place = director().findTapPoint(node);
        ASSERT_TRUE(place) << node.name() << " lies under something";
        tap(*place);
        game->play(DISPLAY_SECONDS);
    }
    // Closes what lies over the scene, and in some scenes leaves it.
    void goBack() {
        if (findTappableByName(*game, "tipClose")) return (void)play(*game, "tap @tipClose");  // hears no key
        director().keyReleased(engine::Key::Back, 0);
    }
    // Pages that lie over the scene go first, and celebrations take their time.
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

// A visit to one scene, by somebody who presses every button there and touches whatever else there is.
class SceneTester {
  public:
    SceneTester(DeveloperMenuTest& test, std::size_t entry) : test_(test), entry_(entry) { enter(); }

    // False: the entry does its work without a scene.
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

    // On and on while it brings something that hasn't been touched yet: a menu closes with each choice.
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
    // Things without a name are many of a kind: faces, phrases.
    static std::string nameOf(const engine::Node& node) {
        return node.name().empty() ? engine::className(typeid(node)) : node.name();
    }
    // To the buttons, through all that lies over them. It may lead out of the scene, which then opens anew.
    void returnToButtons() {
        constexpr int MAX_PRESSES = 20;      // celebrations take their time
        constexpr int BACK_KEY_PRESSES = 6;  // some hear no key, and no way leads back from a hall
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
            continue;  // lead out of it: they have tests of their own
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
    play(*game, "tap @Switch\nwait 1");  // puts the buttons away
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
