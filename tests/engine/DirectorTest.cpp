/*
 * Tests how the director switches scenes, delivers touches and keys and orders the steps of a
 * tick, and how a frame clock turns frame times into ticks. Input and scene changes are queued by
 * the director and take effect in the next tick, so tests call ticks() or tap() before they look
 * at the result. Nodes and scenes write words into the shared list of events, and takeEvents()
 * hands over what has come in since the last look. Tests with touches or keys call endTapSeries()
 * before their first input.
 */
#include "engine/scene/Director.h"

#include <gmock/gmock.h>

#include "engine/FrameClock.h"
#include "tests/engine/SceneFixture.h"

namespace engine {
namespace {
using test::SceneFixture;
using testing::ElementsAre;

struct DirectorTest : testing::Test, SceneFixture {
    // Defined further down, as it needs the complete LoggingScene.
    Ref<Scene> loggingScene(const std::string& word);
    // Adds a touchable node that logs the phases of its touches.
    Ref<Node> touchable(const std::string& word, Rect where, int z = 0) {
        auto node = addNode(where, z);
        node->onTouch([this, word](Node&, const Touch& touch) {
            // Indexed by the value of the phase, so the words must stay in the order of
            // TouchPhase.
            static constexpr std::array PHASES{" began", " moved", " ended", " canceled"};
            events.push_back(word + PHASES[static_cast<std::size_t>(touch.phase)]);
        });
        return node;
    }
    // Leaves the list empty, so that the next expectation sees new events only.
    std::vector<std::string> takeEvents() { return std::exchange(events, {}); }
};

// Refers to the log without owning it, so the log must outlive the scene, including its cleanup.
struct LoggingScene : Scene {
    LoggingScene(std::string word, std::vector<std::string>& log) : word_(std::move(word)), log_(log) {}
    void onEnter() override { log_.push_back("enter " + word_); }
    void onExit() override { log_.push_back("exit " + word_); }
    void onCleanup() override { log_.push_back("cleanup " + word_); }

    std::string word_;
    std::vector<std::string>& log_;
};

Ref<Scene> DirectorTest::loggingScene(const std::string& word) {
    return create<LoggingScene>(word, events);
}

TEST_F(DirectorTest, ScreenExtendsInOneDirectionToTheAspectRatioOfTheWindow) {
    // The base is 960 by 640. A 1280 by 720 window is wider, so the width grows to 640 * 1280 /
    // 720 = 1138. A 1024 by 768 window is taller, so the height grows to 960 * 768 / 1024 = 720.
    // Extreme windows stop at 1440 by 640 or 960 by 720, and an empty window gets the base size.
    const std::pair<Size, Size> cases[] = {
        {{960, 640}, {960, 640}},   {{1136, 640}, {1136, 640}}, {{1024, 768}, {960, 720}},
        {{1280, 720}, {1138, 640}}, {{0, 0}, {960, 640}},       {{400, 800}, {960, 720}},
        {{2400, 600}, {1440, 640}},
    };
    for (const auto& [window, screen] : cases) EXPECT_EQ(fitScreen(window), screen) << window.width;
}

TEST_F(DirectorTest, OldSceneExitsBeforeNewSceneEnters) {
    director.replaceScene(loggingScene("a"));
    ticks(1);
    director.replaceScene(loggingScene("never shown"));
    // Of two replacements before a tick, the later one wins. The other scene is cleaned up without
    // having entered.
    director.replaceScene(loggingScene("b"));
    EXPECT_THAT(takeEvents(), ElementsAre("enter a"));
    ticks(1);
    EXPECT_THAT(takeEvents(), ElementsAre("exit a", "cleanup a", "cleanup never shown", "enter b"));

    // A pushed scene makes the old one exit but does not clean it up, so that it can enter again
    // after popScene().
    director.pushScene(loggingScene("c"));
    ticks(1);
    director.popScene();
    ticks(1);
    EXPECT_THAT(takeEvents(), ElementsAre("exit b", "enter c", "exit c", "cleanup c", "enter b"));
}

TEST_F(DirectorTest, TapIsIgnoredWhenADeferredCallChangesTheScene) {
    touchable("old", {0, 0, 100, 100});
    endTapSeries();
    // Deferred calls run before touches within a tick. The scene is thus replaced before the tap
    // is handled, and the old node logs nothing.
    director.defer([this] { director.replaceScene(loggingScene("new")); });
    tap({10, 10});
    EXPECT_THAT(events, ElementsAre("enter new"));
}

TEST_F(DirectorTest, TopmostTouchableNodeReceivesTheWholePress) {
    touchable("low", {0, 0, 100, 100});
    auto cover = addNode({0, 0, 50, 50}, 2);  // covers others even without picture and handler
    cover->setTouchEnabled(true);
    // A node with opacity 0 still receives touches, while an invisible one lets them through to
    // the nodes below.
    touchable("clear", {60, 60, 20, 20}, 3)->setOpacity(0);
    touchable("hidden", {0, 0, 100, 100}, 4)->setVisible(false);
    endTapSeries();

    tap({10, 10});
    EXPECT_THAT(takeEvents(), ElementsAre());
    tap({70, 70});
    EXPECT_THAT(takeEvents(), ElementsAre("clear began", "clear ended"));
    tap({90, 10});
    EXPECT_THAT(takeEvents(), ElementsAre("low began", "low ended"));

    director.pointerDown({90, 10});
    // The pressed node keeps receiving moves outside its area, but a release out there cancels the
    // press.
    director.pointerMove({500, 500});
    director.pointerUp({500, 500});
    ticks(1);
    EXPECT_THAT(takeEvents(), ElementsAre("low began", "low moved", "low canceled"));

    // The cover's centre is at (25, 25), so its touch area now reaches from -75 to 125 and takes
    // the tap at x = 90 from the node below.
    cover->setTouchSize({200, 200});  // centred on the node
    tap({90, 10});
    EXPECT_THAT(takeEvents(), ElementsAre());
}

TEST_F(DirectorTest, ParentReceivesTouchesBeforeChildrenBehindIt) {
    auto parent = touchable("parent", {0, 0, 100, 100});
    // The child sticks out of its parent on the right. At x = 50 both are hit and the parent wins
    // because of the child's negative z; at x = 150 only the child is hit.
    parent->add(touchable("behind", {0, 0, 200, 100}), -1);
    endTapSeries();
    tap({50, 50});
    tap({150, 50});
    EXPECT_THAT(takeEvents(), ElementsAre("parent began", "parent ended", "behind began", "behind ended"));
}

// A parent can take over the press of its child by returning true from wantsDrag(). The child is
// then canceled, and the parent gets a Began touch that still carries the start of the original
// press.
TEST_F(DirectorTest, PressIsCanceledWhenItsNodeIsRemovedOrDragged) {
    struct Dragged : Node {
        bool wantsDrag(const Touch& touch) const override { return touch.position.x > 50; }
    };
    auto list = scene->add(create<Dragged>());
    list->setSize({200, 200});
    list->onTouch([this](Node&, const Touch& touch) {
        if (touch.phase == TouchPhase::Began)
            events.push_back("list from " + std::to_string(int(touch.start.x)));
    });
    auto item = touchable("item", {0, 0, 40, 40});
    list->add(item);
    endTapSeries();
    director.pointerDown({10, 10});
    director.pointerMove({30, 10});
    // At x = 60 wantsDrag() becomes true for the first time and the list takes the press.
    director.pointerMove({60, 10});
    // Moving back does not return the press to the item.
    director.pointerMove({10, 10});
    director.pointerUp({10, 10});
    ticks(1);
    EXPECT_THAT(takeEvents(), ElementsAre("item began", "item moved", "item canceled", "list from 10"));

    director.pointerDown({10, 10});
    ticks(1);
    // The removed node hears nothing more of its press, not even a cancel.
    item->remove();
    director.pointerUp({10, 10});
    ticks(1);
    EXPECT_THAT(takeEvents(), ElementsAre("item began"));
}

// The numbers just have to differ from each other and from MOUSE, as presses are told apart by
// finger.
constexpr FingerId LEFT = 1;
constexpr FingerId RIGHT = 2;

TEST_F(DirectorTest, EachFingerPressesItsOwnNode) {
    touchable("left", {0, 0, 100, 100});
    touchable("right", {200, 0, 100, 100});
    endTapSeries();
    director.pointerDown({50, 50}, LEFT);
    ticks(1);
    director.pointerDown({250, 50}, RIGHT);
    director.pointerMove({250, 60}, RIGHT);
    director.pointerUp({250, 60}, RIGHT);
    ticks(1);
    EXPECT_THAT(takeEvents(), ElementsAre("left began", "right began", "right moved", "right ended"));
    // The left finger is still down and must not be disturbed by a complete tap elsewhere.
    tap({250, 50});  // with the mouse
    director.pointerUp({50, 50}, LEFT);
    ticks(1);
    EXPECT_THAT(takeEvents(), ElementsAre("right began", "right ended", "left ended"));
}

// Another finger or the server may open a page while a node is pressed.
TEST_F(DirectorTest, PressIsCanceledWhenAPageOrSceneAppearsUnderIt) {
    touchable("button", {0, 0, 100, 100});
    // The handler covers the screen with a page as soon as this node is tapped.
    touchable("open", {200, 0, 100, 100})->onTap([this] { touchable("page", {0, 0, 960, 640}); });
    endTapSeries();
    director.pointerDown({50, 50}, LEFT);
    director.pointerDown({250, 50}, RIGHT);
    ticks(1);
    director.pointerUp({250, 50}, RIGHT);
    // Both releases wait for the same tick. The first one opens the page, so the second finds the
    // button covered and cancels it.
    director.pointerUp({50, 50}, LEFT);
    ticks(1);
    EXPECT_THAT(takeEvents(), ElementsAre("button began", "open began", "open ended", "button canceled"));

    const auto next = create<Scene>();
    next->onTap([this] { events.emplace_back("next"); });
    // Added after the page with the same z, so it lies on top of it and can be tapped.
    touchable("door", {200, 0, 100, 100})->onTap([this, next] { director.replaceScene(next); });
    director.pointerDown({50, 50}, LEFT);
    // Two presses rest on the page: one is released together with the tap on the door, the other
    // after the scene has changed. Neither may end on the page or tap the next scene.
    director.pointerDown({60, 60}, MOUSE);
    ticks(1);
    director.pointerDown({250, 50}, RIGHT);
    director.pointerUp({250, 50}, RIGHT);
    director.pointerUp({50, 50}, LEFT);
    ticks(2);
    director.pointerUp({60, 60}, MOUSE);
    ticks(1);
    EXPECT_THAT(takeEvents(), ElementsAre("page began", "page began", "door began", "door ended"));
}

TEST_F(DirectorTest, TapsOutsideAClipAreIgnored) {
    auto window = addNode({0, 0, 50, 50});
    // The node inside is 100 wide, but the clip cuts off its right half, where the second tap
    // goes.
    window->setClipping(true);
    window->add(touchable("inside", {0, 0, 100, 50}));
    endTapSeries();
    tap({25, 25});
    tap({75, 25});
    EXPECT_THAT(takeEvents(), ElementsAre("inside began", "inside ended"));
}

TEST_F(DirectorTest, FindTapPointReturnsAnUncoveredPoint) {
    auto low = touchable("low", {0, 0, 100, 100});
    touchable("over the middle", {20, 0, 100, 100}, 1);
    const auto spot = director.findTapPoint(*low);
    ASSERT_TRUE(spot);
    // The second node covers x from 20 to 120, including the middle of the first, so a free point
    // has to be found in the strip on the left.
    EXPECT_LT(spot->x, 20);
    touchable("over all", {0, 0, 100, 100}, 2);
    EXPECT_FALSE(director.findTapPoint(*low));
}

TEST_F(DirectorTest, TopmostKeyHandlerIsCalledFirst) {
    auto machine = addNode({0, 0, 10, 10});
    machine->onKey([this](KeyEvent& event) {
        if (event.key == Key::Back) events.push_back("machine");
    });
    auto page = addNode({0, 0, 10, 10}, 5);
    // Captures a plain pointer, because a Ref stored in the node's own handler would keep the node
    // alive.
    page->onKey([this, raw = page.get()](KeyEvent& event) {
        if (event.key != Key::Back) return;
        events.push_back("page");
        // Keeps the first press of Back from the machine below. The page also removes itself, so
        // the second press gets through to the machine.
        event.stopPropagation();
        raw->remove();
    });
    endTapSeries();
    director.keyReleased(Key::Back, 27);
    director.keyReleased(Key::Backspace, 8);
    endTapSeries();
    director.keyReleased(Key::Back, 27);
    ticks(1);
    EXPECT_THAT(takeEvents(), ElementsAre("page", "machine"));
}

// The steps are set up in a different order from the one expected, so the result shows the order
// of the tick and not that of the calls.
TEST_F(DirectorTest, TickRunsItsStepsInOrder) {
    struct Busy : Node {
        std::vector<std::string>* log = nullptr;
        void init() override {
            scheduleUpdate();
            setAnimated(true);
        }
        void animate(double) override { log->push_back("skeleton"); }
        void update(double) override { log->push_back("update"); }
    };
    endTapSeries();
    auto busy = create<Busy>();
    busy->log = &events;
    busy->every(0, [this](double) { events.push_back("timer"); });
    busy->run(act::call([this] { events.push_back("action"); }));
    director.defer([this] { events.push_back("answer"); });
    scene->add(busy);
    scene->onTap([this] { events.push_back("touch"); });
    tap({1, 1});
    EXPECT_THAT(events, ElementsAre("answer", "touch", "action", "skeleton", "update", "timer"));
}

TEST(FrameClockTest, TicksAreEvenlyPacedAtEveryRefreshRate) {
    FrameClock clock;  // one clock for all rates, as when the window moves between displays
    for (const int rate : {60, 24, 50, 75, 90, 120, 144, 240, 30, 60}) {
        constexpr int SECONDS = 20;
        double played = 0, last = 0;
        int even = 0;
        for (int i = 0; i < SECONDS * rate; ++i) {
            // Frame times swing around the true length. At 240 Hz they alternate between 4.97 and
            // 3.37 ms, which would fail the check for evenness if the clock passed them on
            // unchanged.
            const double jitter = i % 2 == 0 ? 0.0008 : -0.0008;
            const auto [count, length] = clock.ticksFor(1.0 / rate + jitter);
            const double now = count * length;
            // A frame counts as even if its game time differs by less than a tenth from that of
            // the frame before.
            even += std::abs(now - last) < last / 10 ? 1 : 0;
            played += last = now;
        }
        // The jitter cancels out over each pair of frames, so the time played must match the real
        // time.
        EXPECT_NEAR(played, SECONDS, 0.1) << rate;
        EXPECT_GT(even, SECONDS * rate * 0.95) << rate;
    }
}

TEST(FrameClockTest, LateFrameRunsSeveralTicksAndAStallOnlyAFew) {
    FrameClock clock;
    EXPECT_EQ(clock.ticksFor(1.0 / 60).count, 1);
    EXPECT_EQ(clock.ticksFor(3.0 / 60).count, 3);
    const auto afterPause = clock.ticksFor(3.0);
    // After a pause of three seconds the game runs on for less than 0.1 seconds, so most of the
    // pause is dropped and not caught up on.
    EXPECT_LT(afterPause.count * afterPause.length, 0.1);
}

TEST(FrameClockTest, PacingRecoversAfterFramesWithoutVsync) {
    FrameClock clock;
    for (int i = 0; i < 1000; ++i) clock.ticksFor(0.0005);  // frames without vsync
    int ticks = 0;
    for (int i = 0; i < 60; ++i) ticks += clock.ticksFor(1.0 / 60).count;
    // Allows fewer than four ticks per frame on average once frames have their usual length again.
    EXPECT_LT(ticks, 240);
}

}  // namespace
}  // namespace engine
