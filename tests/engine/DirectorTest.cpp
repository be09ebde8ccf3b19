#include "engine/scene/Director.h"

#include <gmock/gmock.h>

#include "engine/FrameClock.h"
#include "tests/engine/SceneFixture.h"

namespace engine {
namespace {
using test::Playground;
using testing::ElementsAre;

struct DirectorTest : testing::Test, Playground {
    Ref<Scene> witness(const std::string& word);
    // A button-like node that writes down the phases of its touches.
    Ref<Node> touchable(const std::string& word, Rect where, int z = 0) {
        auto node = box(where, z);
        node->onTouch([this, word](Node&, const Touch& touch) {
            static constexpr std::array PHASES{" began", " moved", " ended", " canceled"};
            heard.push_back(word + PHASES[static_cast<std::size_t>(touch.phase)]);
        });
        return node;
    }
    std::vector<std::string> taken() { return std::exchange(heard, {}); }
};

struct WitnessScene : Scene {
    WitnessScene(std::string word, std::vector<std::string>& log) : word_(std::move(word)), log_(log) {}
    void onEnter() override { log_.push_back("enter " + word_); }
    void onExit() override { log_.push_back("exit " + word_); }
    void onCleanup() override { log_.push_back("cleanup " + word_); }

    std::string word_;
    std::vector<std::string>& log_;
};

Ref<Scene> DirectorTest::witness(const std::string& word) {
    return create<WitnessScene>(word, heard);
}

TEST_F(DirectorTest, TheScreenGrowsInOneDirection) {
    const std::pair<Size, Size> cases[] = {
        {{960, 640}, {960, 640}},   {{1136, 640}, {1136, 640}}, {{1024, 768}, {960, 720}},
        {{1280, 720}, {1138, 640}}, {{0, 0}, {960, 640}},       {{400, 800}, {960, 720}},
        {{2400, 600}, {1440, 640}},
    };
    for (const auto& [window, screen] : cases) EXPECT_EQ(fitScreen(window), screen) << window.width;
}

TEST_F(DirectorTest, TheOldSceneLeavesBeforeTheNewOneEnters) {
    director.replaceScene(witness("a"));
    ticks(1);
    director.replaceScene(witness("never shown"));
    director.replaceScene(witness("b"));
    EXPECT_THAT(taken(), ElementsAre("enter a"));
    ticks(1);
    EXPECT_THAT(taken(), ElementsAre("exit a", "cleanup a", "cleanup never shown", "enter b"));

    director.pushScene(witness("c"));
    ticks(1);
    director.popScene();
    ticks(1);
    EXPECT_THAT(taken(), ElementsAre("exit b", "enter c", "exit c", "cleanup c", "enter b"));
}

TEST_F(DirectorTest, ATapThatComesWithTheAnswerThatLeadsAwayIsNotHeard) {
    touchable("old", {0, 0, 100, 100});
    rest();
    director.defer([this] { director.replaceScene(witness("new")); });
    tap({10, 10});
    EXPECT_THAT(heard, ElementsAre("enter new"));
}

TEST_F(DirectorTest, TheTopmostTouchableTakesTheWholePress) {
    touchable("low", {0, 0, 100, 100});
    auto cover = box({0, 0, 50, 50}, 2);  // no picture, no handler: still covers
    cover->setTouchEnabled(true);
    touchable("clear", {60, 60, 20, 20}, 3)->setOpacity(0);
    touchable("hidden", {0, 0, 100, 100}, 4)->setVisible(false);
    rest();

    tap({10, 10});
    EXPECT_THAT(taken(), ElementsAre());
    tap({70, 70});
    EXPECT_THAT(taken(), ElementsAre("clear began", "clear ended"));
    tap({90, 10});
    EXPECT_THAT(taken(), ElementsAre("low began", "low ended"));

    director.pointerDown({90, 10});
    director.pointerMove({500, 500});
    director.pointerUp({500, 500});
    ticks(1);
    EXPECT_THAT(taken(), ElementsAre("low began", "low moved", "low canceled"));

    cover->setTouchSize({200, 200});  // about its middle
    tap({90, 10});
    EXPECT_THAT(taken(), ElementsAre());
}

TEST_F(DirectorTest, ChildrenBehindTheirParentAreReachedAfterIt) {
    auto parent = touchable("parent", {0, 0, 100, 100});
    parent->add(touchable("behind", {0, 0, 200, 100}), -1);
    rest();
    tap({50, 50});
    tap({150, 50});
    EXPECT_THAT(taken(), ElementsAre("parent began", "parent ended", "behind began", "behind ended"));
}

TEST_F(DirectorTest, ANodeLosesThePressWhenItGoesAwayOrADragTakesOver) {
    struct Dragged : Node {
        bool wantsDrag(const Touch& touch) const override { return touch.now.x > 50; }
    };
    auto list = scene->add(create<Dragged>());
    list->setSize({200, 200});
    list->onTouch([this](Node&, const Touch& touch) {
        if (touch.phase == TouchPhase::Began)
            heard.push_back("list from " + std::to_string(int(touch.start.x)));
    });
    auto item = touchable("item", {0, 0, 40, 40});
    list->add(item);
    rest();
    director.pointerDown({10, 10});
    director.pointerMove({30, 10});
    director.pointerMove({60, 10});
    director.pointerMove({10, 10});
    director.pointerUp({10, 10});
    ticks(1);
    EXPECT_THAT(taken(), ElementsAre("item began", "item moved", "item canceled", "list from 10"));

    director.pointerDown({10, 10});
    ticks(1);
    item->remove();
    director.pointerUp({10, 10});
    ticks(1);
    EXPECT_THAT(taken(), ElementsAre("item began"));
}

constexpr FingerId LEFT = 1;
constexpr FingerId RIGHT = 2;

TEST_F(DirectorTest, EachFingerPressesForItself) {
    touchable("left", {0, 0, 100, 100});
    touchable("right", {200, 0, 100, 100});
    rest();
    director.pointerDown({50, 50}, LEFT);
    ticks(1);
    director.pointerDown({250, 50}, RIGHT);
    director.pointerMove({250, 60}, RIGHT);
    director.pointerUp({250, 60}, RIGHT);
    ticks(1);
    EXPECT_THAT(taken(), ElementsAre("left began", "right began", "right moved", "right ended"));
    tap({250, 50});  // the mouse
    director.pointerUp({50, 50}, LEFT);
    ticks(1);
    EXPECT_THAT(taken(), ElementsAre("right began", "right ended", "left ended"));
}

// Another finger or the server may open a page at any time.
TEST_F(DirectorTest, AFingerLosesItsPressWhenAPageOrSceneComesUnderIt) {
    touchable("button", {0, 0, 100, 100});
    touchable("open", {200, 0, 100, 100})->onTap([this] { touchable("page", {0, 0, 960, 640}); });
    rest();
    director.pointerDown({50, 50}, LEFT);
    director.pointerDown({250, 50}, RIGHT);
    ticks(1);
    director.pointerUp({250, 50}, RIGHT);
    director.pointerUp({50, 50}, LEFT);
    ticks(1);
    EXPECT_THAT(taken(), ElementsAre("button began", "open began", "open ended", "button canceled"));

    const auto next = create<Scene>();
    next->onTap([this] { heard.emplace_back("next"); });
    touchable("door", {200, 0, 100, 100})->onTap([this, next] { director.replaceScene(next); });
    director.pointerDown({50, 50}, LEFT);
    director.pointerDown({60, 60}, MOUSE);
    ticks(1);
    director.pointerDown({250, 50}, RIGHT);
    director.pointerUp({250, 50}, RIGHT);
    director.pointerUp({50, 50}, LEFT);
    ticks(2);
    director.pointerUp({60, 60}, MOUSE);
    ticks(1);
    EXPECT_THAT(taken(), ElementsAre("page began", "page began", "door began", "door ended"));
}

TEST_F(DirectorTest, NothingIsTouchedOutsideAClip) {
    auto window = box({0, 0, 50, 50});
    window->setClipping(true);
    window->add(touchable("inside", {0, 0, 100, 50}));
    rest();
    tap({25, 25});
    tap({75, 25});
    EXPECT_THAT(taken(), ElementsAre("inside began", "inside ended"));
}

TEST_F(DirectorTest, TouchSpotFindsWhatIsNotCovered) {
    auto low = touchable("low", {0, 0, 100, 100});
    touchable("over the middle", {20, 0, 100, 100}, 1);
    const auto spot = director.touchSpot(*low);
    ASSERT_TRUE(spot);
    EXPECT_LT(spot->x, 20);
    touchable("over all", {0, 0, 100, 100}, 2);
    EXPECT_FALSE(director.touchSpot(*low));
}

TEST_F(DirectorTest, KeysReachTheTopmostListenerFirst) {
    auto machine = box({0, 0, 10, 10});
    machine->onKey([this](KeyEvent& event) {
        if (event.key == Key::Back) heard.push_back("machine");
    });
    auto page = box({0, 0, 10, 10}, 5);
    page->onKey([this, raw = page.get()](KeyEvent& event) {
        if (event.key != Key::Back) return;
        heard.push_back("page");
        event.stopPropagation();
        raw->remove();
    });
    rest();
    director.keyReleased(Key::Back, 27);
    director.keyReleased(Key::Backspace, 8);
    rest();
    director.keyReleased(Key::Back, 27);
    ticks(1);
    EXPECT_THAT(taken(), ElementsAre("page", "machine"));
}

TEST_F(DirectorTest, EverythingInATickHasItsOrder) {
    struct Busy : Node {
        std::vector<std::string>* log = nullptr;
        void init() override {
            scheduleUpdate();
            setAnimated(true);
        }
        void animate(double) override { log->push_back("skeleton"); }
        void update(double) override { log->push_back("update"); }
    };
    rest();
    auto busy = create<Busy>();
    busy->log = &heard;
    busy->every(0, [this](double) { heard.push_back("timer"); });
    busy->run(act::call([this] { heard.push_back("action"); }));
    director.defer([this] { heard.push_back("answer"); });
    scene->add(busy);
    scene->onTap([this] { heard.push_back("touch"); });
    tap({1, 1});
    EXPECT_THAT(heard, ElementsAre("answer", "touch", "action", "skeleton", "update", "timer"));
}

TEST(FrameClockTest, EachFrameMovesEverythingByTheSameWayOnEveryDisplay) {
    FrameClock clock;  // the window is dragged from one to the next
    for (const int rate : {60, 24, 50, 75, 90, 120, 144, 240, 30, 60}) {
        constexpr int SECONDS = 20;
        double played = 0, last = 0;
        int even = 0;
        for (int i = 0; i < SECONDS * rate; ++i) {
            const double trembles = i % 2 == 0 ? 0.0008 : -0.0008;
            const auto [count, length] = clock.ticksAfter(1.0 / rate + trembles);
            const double now = count * length;
            even += std::abs(now - last) < last / 10 ? 1 : 0;
            played += last = now;
        }
        EXPECT_NEAR(played, SECONDS, 0.1) << rate;
        EXPECT_GT(even, SECONDS * rate * 0.95) << rate;
    }
}

TEST(FrameClockTest, ALateFrameBringsSeveralTicksAndALongPauseAFew) {
    FrameClock clock;
    EXPECT_EQ(clock.ticksAfter(1.0 / 60).count, 1);
    EXPECT_EQ(clock.ticksAfter(3.0 / 60).count, 3);
    const auto afterPause = clock.ticksAfter(3.0);
    EXPECT_LT(afterPause.count * afterPause.length, 0.1);
}

TEST(FrameClockTest, AWindowThatWasCoveredIsSoonBackInStep) {
    FrameClock clock;
    for (int i = 0; i < 1000; ++i) clock.ticksAfter(0.0005);  // nothing has waited for the display
    int ticks = 0;
    for (int i = 0; i < 60; ++i) ticks += clock.ticksAfter(1.0 / 60).count;
    EXPECT_LT(ticks, 240);
}

}  // namespace
}  // namespace engine
