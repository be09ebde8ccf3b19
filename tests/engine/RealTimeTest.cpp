// Tests of the engine as it runs in a window, where files are loaded in the background.
#include <SDL.h>
#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>
#include <memory>
#include <string>
#include <utility>

#include "engine/Engine.h"
#include "engine/base/Log.h"
#include "engine/widgets/Panel.h"
#include "engine/widgets/Sprite.h"
#include "tests/engine/PictureFiles.h"

namespace engine {
namespace {

namespace fs = std::filesystem;

// Creates the folder while the fixture's members are being initialized, because the engine gets it
// as a search root before the constructor's body runs. A folder that exists already is no error.
fs::path newFolder() {
    const fs::path folder = fs::temp_directory_path() / "live";
    fs::create_directories(folder);
    return folder;
}

// Runs an engine whose pictures are read in the background while the test calls its frames one by
// one. How long a picture takes is unknown, so tests wait for a condition with runUntil instead of
// counting frames.
struct RealTimeTest : testing::Test {
    const fs::path folder = newFolder();
    std::unique_ptr<Engine> engine = std::make_unique<Engine>(EngineOptions{.window = {96, 64},
                                                                            .headless = true,
                                                                            .realTime = true,
                                                                            .searchRoots = {folder.string()},
                                                                            .storeFile = ""});
    Ref<Scene> scene = create<Scene>();

    RealTimeTest() {
        Log::setSink([](LogLevel, std::string_view) {});
        engine->director().replaceScene(scene);
        // Lets the empty scene enter, so that a node without pictures to wait for runs as soon as
        // a test adds it.
        engine->runFrame(1);
    }
    // The order matters: the scene is released while its engine still exists, and the folder goes
    // last, when the engine can no longer be reading from it.
    ~RealTimeTest() override {
        scene.reset();
        engine.reset();
        Log::setSink({});
        fs::remove_all(folder);
    }
    // Writes a new picture that no cache contains yet, and returns its name.
    std::string picture() {
        // Counts up from "1.png". A name used twice in a test could be found in the cache, and its
        // page would enter without waiting.
        const std::string name = std::to_string(++pictures_) + ".png";
        writePicture(folder / name, 300, std::vector<std::uint32_t>(300UL * 300));
        return name;
    }
    // The page is returned without being added to the scene, so a test can prepare it first. It
    // starts to run only when its sprite's picture is loaded.
    Ref<Panel> page(const std::string& picture) {
        auto page = create<Panel>(Size{90, 60});
        page->setWaitsForPictures(true);
        page->add(create<Sprite>(picture));
        return page;
    }
    // Checks the condition before it runs a frame, so nothing runs if it holds already. After 2000
    // frames it gives up and returns false, so a picture that never arrives fails the test instead
    // of hanging it.
    bool runUntil(const std::function<bool()>& condition) {
        for (int turn = 0; turn < 2000; ++turn) {
            if (condition()) return true;
            engine->runFrame(1);
            // Leaves the background threads some time. Without the pause the 2000 frames could be
            // over before a file is read.
            SDL_Delay(1);
        }
        return false;
    }

  private:
    int pictures_ = 0;
};

TEST_F(RealTimeTest, PageEntersWhenItsPicturesAreLoadedWhileTheSceneRunsOn) {
    int ticks = 0;
    // An interval of 0 calls the function in every tick, so the counter shows whether the scene's
    // timers go on while the page is pending.
    scene->every(0, [&](double) { ++ticks; });
    const auto whole = page(picture());
    // Serves as the comparison: a panel that does not wait runs immediately, even though a page
    // that waits is added next.
    const auto plain = scene->add(create<Panel>(Size{1, 1}));
    scene->add(whole);
    EXPECT_TRUE(plain->running());
    EXPECT_FALSE(whole->running());
    EXPECT_TRUE(engine->director().isLoadingPages());
    EXPECT_TRUE(engine->runFrame(1)) << "frames are drawn while the page is loading";
    EXPECT_EQ(ticks, 1);
    EXPECT_TRUE(runUntil([&] { return whole->running(); }));
    EXPECT_TRUE(engine->runFrame(1)) << "all pictures are loaded in the first frame of the page";
    EXPECT_FALSE(engine->director().isLoadingPages());
}

TEST_F(RealTimeTest, PageIgnoresPressesThatBeganBeforeIt) {
    int touches = 0;
    const auto whole = page(picture());
    whole->onTouch([&](Node&, const Touch&) { ++touches; });
    scene->add(whole);
    // The finger goes down while the page is still loading and comes up after it has entered. The
    // page saw no beginning of this press, so it must not get its end either.
    engine->director().pointerDown({10, 10});
    EXPECT_TRUE(runUntil([&] { return whole->running(); }));
    engine->director().pointerUp({10, 10});
    engine->runFrame(1);
    EXPECT_EQ(touches, 0);
}

// The finger's press lies entirely within the mouse's press. Both must end as taps of their own,
// the finger's first.
TEST_F(RealTimeTest, FingerAndMousePressIndependently) {
    std::vector<FingerId> taps;
    scene->onTouch([&](Node&, const Touch& touch) {
        if (touch.phase == TouchPhase::Ended) taps.push_back(touch.finger);
    });
    const auto push = [](Uint32 type) {
        SDL_Event event{};
        event.type = type;
        if (type == SDL_FINGERDOWN || type == SDL_FINGERUP) {
            event.tfinger.fingerId = 7;
            // SDL gives finger positions as fractions of the window, so this is its centre, while
            // the mouse event stays at 0, 0.
            event.tfinger.x = event.tfinger.y = 0.5F;
        } else {
            event.button.button = SDL_BUTTON_LEFT;
        }
        // SDL copies the event into its queue, so a local variable will do.
        SDL_PushEvent(&event);
    };
    for (const Uint32 type : {SDL_MOUSEBUTTONDOWN, SDL_FINGERDOWN, SDL_FINGERUP, SDL_MOUSEBUTTONUP})
        push(type);
    // The events take the way of real input here, through SDL's queue, whereas other tests call
    // the director directly.
    engine->runLoop(0.1);
    EXPECT_EQ(taps, (std::vector<FingerId>{7, MOUSE}));
}

TEST_F(RealTimeTest, RemovedPageGetsNoMessagesAndDoesNotEnterAfterLoading) {
    MessageHub hub;
    int messages = 0;
    const auto removedPage = page(picture());
    removedPage->listen<int>(hub, [&](int) { ++messages; });
    scene->add(removedPage);
    // A page that is still loading already hears messages. Only the second one, posted after the
    // removal, must not arrive.
    hub.post(0);
    removedPage->remove();
    hub.post(0);
    EXPECT_EQ(messages, 1);
    // Another page is loaded to let time pass: when it has entered, the removed one has had its
    // chance to enter by mistake.
    const auto other = page(picture());
    scene->add(other);
    EXPECT_TRUE(runUntil([&] { return other->running(); }));
    EXPECT_FALSE(removedPage->running());
}

TEST_F(RealTimeTest, OldPageStaysVisibleWhenItsPendingSuccessorIsReplaced) {
    struct DrawCounter : Node {
        // Nodes are not animated unless they ask for it, so without this call animate would not
        // count anything.
        DrawCounter() { setAnimated(true); }
        void draw(Canvas&) override { ++drawn; }
        void animate(double) override { ++animated; }
        int drawn = 0;
        int animated = 0;
    };
    const auto old = scene->add(create<DrawCounter>());
    const auto next = scene->add(page(picture()));
    // The old node is removed while its successor is still loading. It has to stay on the screen,
    // or the player would see a gap.
    old->remove();
    engine->runFrame(1);
    // Reads the count and sets it back to 0, so that the later check sees one frame only.
    EXPECT_EQ(std::exchange(old->drawn, 0), 1);
    const auto other = scene->add(page(picture()));
    // The first successor goes before it has ever entered. The old node must now wait for the
    // second one, and it is both drawn and animated in the next frame.
    next->remove();
    EXPECT_EQ(old->animated, 0);
    engine->runFrame(1);
    EXPECT_EQ(old->drawn, 1);
    EXPECT_EQ(old->animated, 1);
    EXPECT_TRUE(runUntil([&] { return other->running(); }));
    // The old node was drawn in the frames spent waiting, so the count starts again here. Once the
    // new page has entered, it must stay 0.
    old->drawn = 0;
    engine->runFrame(1);
    EXPECT_EQ(old->drawn, 0);
}

TEST_F(RealTimeTest, PageEntersDespiteAnUnreadablePicture) {
    const std::string name = picture();
    const auto brokenPage = page(name);
    // Cuts the file after the sprite has been created from the intact one, so that the failure
    // comes when the page loads. A failed picture has to count as finished, or the page would wait
    // for ever.
    fs::resize_file(folder / name, 60);
    scene->add(brokenPage);
    EXPECT_TRUE(runUntil([&] { return brokenPage->running(); }));
    EXPECT_TRUE(engine->runFrame(1));
}

TEST_F(RealTimeTest, OldSceneStaysUntilTheNextOneIsLoaded) {
    bool isTapped = false;
    scene->onTap([&] { isTapped = true; });
    const auto next = create<Scene>();
    next->add(create<Sprite>(picture()));
    engine->director().replaceScene(next);
    engine->runFrame(1);
    // The next scene has a picture to load, so the change is put off and the old scene is still
    // the running one.
    EXPECT_EQ(engine->director().runningScene(), scene);
    engine->director().pointerDown({10, 10});
    engine->director().pointerUp({10, 10});
    EXPECT_TRUE(runUntil([&] { return engine->director().runningScene() == next; }));
    EXPECT_TRUE(engine->runFrame(1));
    EXPECT_FALSE(isTapped) << "a scene that is being replaced ignores taps";
}

TEST_F(RealTimeTest, ASceneMayPrefetchWhenItEnters) {
    struct Prefetching : Scene {
        explicit Prefetching(std::string name) : picture(std::move(name)) {}
        void onEnter() override {
            // The base class enters first, then the picture is requested from within the change of
            // scenes.
            Scene::onEnter();
            Engine::get().pictures().prefetch(picture);
        }
        std::string picture;
    };
    engine->director().replaceScene(create<Prefetching>(picture()));
    // No node shows the picture, so memory in use can only come from the prefetch.
    EXPECT_TRUE(runUntil([&] { return engine->textures().gpuBytes() > 0; }));
}

TEST_F(RealTimeTest, ALateFrameUploadsNoMoreThanOthers) {
    writePicture(folder / "one.png", 1500, std::vector<std::uint32_t>(1500UL * 1500));
    // A copy under another name is a texture of its own, and it spares encoding 1500 x 1500 pixels
    // again.
    fs::copy_file(folder / "one.png", folder / "two.png");
    const auto one = engine->textures().find("one.png");
    const auto two = engine->textures().find("two.png");
    one->request();
    two->request();
    engine->runFrame(1);
    while (!one->isReadyToUpload() || !two->isReadyToUpload()) SDL_Delay(1);
    constexpr int LATE = 5;  // number of ticks in a late frame
    engine->runFrame(LATE);
    // Both textures were ready, yet one was uploaded. If the allowance grew with the ticks, a late
    // frame would upload both and become even later.
    EXPECT_EQ(engine->textures().gpuBytes(), one->gpuBytes());
}

// Ends the engine while textures are being read; the sanitizers check the result.
TEST_F(RealTimeTest, EngineCanCloseWhileLoading) {
    for (int i = 0; i < 20; ++i) scene->add(page(picture()));
    engine->runFrame(1);
    // Makes sure that pages are still pending when the fixture destroys the engine, as the test
    // would prove nothing otherwise.
    EXPECT_TRUE(engine->director().isLoadingPages());
}

}  // namespace
}  // namespace engine
