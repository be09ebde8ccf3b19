/*
 * Checks how pictures and the frames of sprite sheets are found by name, measured in points,
 * loaded into graphics memory and evicted from it. The first fixture writes two sheets with their
 * pages into a temporary folder and looks them up through its own files, texture cache and
 * pictures, without drawing. The second one adds an engine that searches the same folder but has
 * separate caches, so that tests can draw pictures and compare the pixels of screenshots.
 */
#include "engine/graphics/Pictures.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <array>
#include <filesystem>
#include <fstream>

#include "engine/Engine.h"
#include "engine/base/Log.h"
#include "engine/files/Files.h"
#include "engine/graphics/TextureCache.h"
#include "engine/widgets/Panel.h"
#include "engine/widgets/Sprite.h"
#include "tests/engine/PictureFiles.h"

namespace engine {
namespace {

// Files with two sprite sheets that have frames of the same names.
struct PicturesTest : testing::Test {
    // The order of the members matters: files needs the folder, textures needs files, and pictures
    // needs both. They are destroyed in reverse order.
    std::filesystem::path folder = std::filesystem::temp_directory_path() / "pictures";
    Files files{{folder.string()}};
    TextureCache textures{files};
    Pictures pictures{files, textures};

    PicturesTest() {
        std::filesystem::create_directories(folder);
        // Both sheets have a frame "Slots_1.png", so a lookup shows which sheet wins, while
        // "only_farm.png" and "only_circus.png" exist in one sheet each. A page has 100 x 50
        // pixels, all transparent.
        for (const std::string name : {"farm", "circus"}) {
            writePicture(folder / (name + ".png"), 100, std::vector<std::uint32_t>(100UL * 50));
            write(name + ".plist", R"({"page":")" + name +
                                       R"(.png","frames":{"Slots_1.png":{"x":0,"y":0,"w":40,
                "h":20,"offsetX":10,"offsetY":4,"sourceW":60,"sourceH":30},"only_)" +
                                       name + R"(.png":{"w":1,"h":1},
                "glow.png":{"x":50,"y":0,"w":40,"h":20,"offsetX":10,"offsetY":4,"sourceW":60,"sourceH":30,
                "coarse":2}}})");
        }
        // The sink keeps expected errors out of the test output. The log is shared by the whole
        // program, so the count is reset here and the destructor takes the sink away again.
        Log::setSink([](LogLevel, std::string_view) {});
        Log::reset();
    }
    ~PicturesTest() override {
        Log::setSink({});
        std::filesystem::remove_all(folder);
    }
    void write(const std::string& name, const std::string& text) const {
        std::ofstream(folder / name, std::ios::binary) << text;
    }
    // Tells the sheets apart by their page: "circus.plist" uses "circus.png", whose stem is
    // "circus". The result is empty if no added sheet has the frame.
    std::string sheetOfFrame() const {
        const auto frame = pictures.frame("Slots_1.png");
        return frame ? std::filesystem::path(frame->texture->file()).stem().string() : "";
    }
};

// Sheets behave like a list in which an add appends an entry and a removal drops the newest entry
// of that name. The comments below show the list after a step.
TEST_F(PicturesTest, NewestSheetWinsAndSheetsAreReferenceCounted) {
    pictures.addSheet("farm.plist");
    pictures.addSheet("circus.plist");
    pictures.addSheet("circus.plist");
    EXPECT_EQ(sheetOfFrame(), "circus");
    // One of two circus entries goes, which leaves farm, circus.
    pictures.removeSheet("circus.plist");
    EXPECT_EQ(sheetOfFrame(), "circus");
    // Now farm, circus, farm: adding a sheet again makes it the newest, although it was there
    // already.
    pictures.addSheet("farm.plist");
    EXPECT_EQ(sheetOfFrame(), "farm");
    // Back to farm, circus. The removal also takes back the precedence that the second add gave to
    // farm.
    pictures.removeSheet("farm.plist");
    EXPECT_EQ(sheetOfFrame(), "circus");
    pictures.removeSheet("circus.plist");
    EXPECT_EQ(sheetOfFrame(), "farm");
    EXPECT_FALSE(pictures.hasFrame("only_circus.png"));
    // There is no circus entry left. Such a surplus removal must neither touch farm nor log an
    // error, which the last line of the test checks.
    pictures.removeSheet("circus.plist");
    pictures.addSheet("farm.plist");
    EXPECT_EQ(sheetOfFrame(), "farm");
    pictures.removeSheet("farm.plist");
    EXPECT_EQ(sheetOfFrame(), "farm");
    pictures.removeSheet("farm.plist");
    EXPECT_EQ(sheetOfFrame(), "");
    EXPECT_EQ(Log::errorCount(), 0);
}

// Sheets are written in pixels and nodes are laid out in points, with two pixels to a point.
TEST_F(PicturesTest, SizesAreInPoints) {
    pictures.addSheet("farm.plist");
    const auto frame = pictures.frame("Slots_1.png");
    EXPECT_EQ(frame->size, (Size{30, 15}));
    // The y is measured from the bottom, though offsetY counts from the top: (30 - 4 - 20) / 2 =
    // 3. The x is simply 10 / 2 = 5.
    EXPECT_EQ(frame->trimmed, (Rect{5, 3, 20, 10}));
    EXPECT_EQ(pictures.find("farm.png")->size, (Size{50, 25}));
    const auto glow = pictures.frame("glow.png");  // stored at half resolution
    EXPECT_EQ(glow->trimmed, frame->trimmed);
    // With "coarse":2 the 40 x 20 frame takes up 20 x 10 pixels on the page. Its place on the
    // page, x = 50, is not divided.
    EXPECT_EQ(glow->pixels, (Rect{50, 0, 20, 10}));
}

TEST_F(PicturesTest, AtlasPageIsLoadedWhenDrawnAndEvictedWhenUnused) {
    // Replaces the fixture's sheet by one with two pages: the cow lies on the sheet's own page,
    // the night names another one. This shows that pages are loaded separately.
    write("farm.plist", R"({"page":"farm.png","frames":{"cow.png":{"w":40,"h":20},
        "night.png":{"page":"circus.png","w":40,"h":20}}})");
    EngineOptions options;
    options.headless = true;
    options.window = {96, 64};
    options.searchRoots = {folder.string()};
    Engine engine(options);
    const auto scene = create<Scene>();
    engine.director().replaceScene(scene);
    engine.step();
    engine.pictures().addSheet("farm.plist");
    // A fully transparent sprite is not drawn, so its page must not be loaded either.
    scene->add(create<Sprite>("cow.png"))->setOpacity(0);
    // Draws before it measures, because it is drawing that loads a page.
    const auto bytes = [&] {
        engine.drawFrame();
        return engine.textures().gpuBytes();
    };
    EXPECT_EQ(bytes(), 0);
    auto night = scene->add(create<Sprite>("night.png"));
    // The texture knows its size before it is loaded. The next check expects exactly this page, so
    // the cow's page is still absent.
    const std::size_t page = night->frame()->texture->gpuBytes();
    EXPECT_EQ(bytes(), page);

    // Removes and adds the sheet while a node still uses its texture.
    engine.pictures().removeSheet("farm.plist");
    engine.pictures().addSheet("farm.plist");
    // The sheet must find the texture that the sprite still holds. A second copy of the page would
    // take up the memory twice.
    EXPECT_EQ(engine.pictures().frame("night.png")->texture, night->frame()->texture);

    night->remove();
    // The variable owns the sprite too, so removing the node from the scene is not enough to
    // release its texture.
    night.reset();
    engine.pictures().removeSheet("farm.plist");
    engine.step(600);
    EXPECT_EQ(bytes(), page) << "unused textures stay while the budget is not exceeded";
    engine.textures().evictUnused();
    EXPECT_EQ(bytes(), 0);
}

// Shows pictures in an engine.
struct PictureMemoryTest : PicturesTest {
    // Built after the base class has created the folder and destroyed before the base class
    // removes it.
    Engine engine{{.window = {96, 64}, .headless = true, .searchRoots = {folder.string()}, .storeFile = ""}};
    Ref<Scene> scene = create<Scene>();

    PictureMemoryTest() {
        engine.director().replaceScene(scene);
        engine.step();
    }
    // Shows a picture of white lines on black, one pixel wide.
    Ref<Sprite> show(const std::string& name, unsigned side = 128) {
        std::vector<std::uint32_t> pixels;
        // The columns 0, 4, 8 and so on are white, so a quarter of the picture is white.
        for (unsigned i = 0; i < side * side; ++i)
            pixels.push_back(i % side % 4 == 0 ? 0xFFFFFFFF : 0xFF000000);
        writePicture(folder / name, side, pixels);
        auto sprite = scene->add(create<Sprite>(name));
        sprite->setPosition(screenSize().center());
        return sprite;
    }
    void play(int ticks) {
        engine.step(ticks);
        engine.drawFrame();
    }
};

TEST_F(PictureMemoryTest, TexturesUnusedForLongestAreEvictedFirst) {
    const std::shared_ptr<Device>& device = engine.canvas()->device();
    for (const char* name : {"old.png", "older.png", "drawn.png", "next.png"})
        writePicture(folder / name, 128, std::vector<std::uint32_t>(128UL * 128));
    // The size can be read without loading. The four pictures have equal sizes, so budgets can be
    // given as multiples of this one.
    const std::size_t each = textures.find("old.png")->gpuBytes();
    // Has room for three textures. The test drives this cache by hand, apart from the engine's
    // own.
    TextureCache cache(files, 3 * each);
    cache.find("older.png")->load(device);
    // The updates between the loads make the textures differ in age: "older.png" goes through two
    // of them, "old.png" through one and "drawn.png" through none.
    cache.update(nullptr, 1);
    cache.find("old.png")->load(device);
    cache.update(nullptr, 1);
    cache.find("drawn.png")->load(device);
    EXPECT_EQ(cache.gpuBytes(), 3 * each);

    // The fourth texture exceeds the budget. Evicting one is enough, so just the oldest goes and
    // three remain.
    cache.find("next.png")->load(device);
    cache.update(nullptr, 0);
    EXPECT_FALSE(cache.find("older.png")->isLoaded());
    EXPECT_EQ(cache.gpuBytes(), 3 * each);

    TextureCache tooSmall(files, each);
    for (const char* name : {"drawn.png", "next.png"}) tooSmall.find(name)->load(device);
    tooSmall.update(nullptr, 0);
    EXPECT_EQ(tooSmall.gpuBytes(), 2 * each) << "textures drawn by the last frame are not evicted";
}

TEST_F(PictureMemoryTest, ReloadedPictureLooksTheSame) {
    const auto sprite = show("lines.png");
    ASSERT_TRUE(engine.saveScreenshot(folder / "before.png"));
    // Drops the texture from graphics memory while the sprite still shows it, so the next
    // screenshot has to load it again.
    sprite->frame()->texture->unload();
    ASSERT_TRUE(engine.saveScreenshot(folder / "after.png"));
    const Pixels before = readPng(folder / "before.png");
    const Pixels after = readPng(folder / "after.png");
    // Compares 64 rows, the full height of the window. The rows lie one after another in memory,
    // so one range covers them.
    EXPECT_TRUE(std::equal(before.row(0), before.row(64), after.row(0)));
}

TEST_F(PictureMemoryTest, MipmapsSmoothADownscaledPicture) {
    const auto sprite = show("lines.png");
    // Scales the picture down until 8 x 8 of its pixels fall on a window pixel.
    sprite->setScale(screenSize().height / 64 * PIXELS_PER_POINT / 8);
    ASSERT_TRUE(engine.saveScreenshot(folder / "shot.png"));
    const auto grey = readPng(folder / "shot.png").row(32)[48] & 0xFF;
    // Two of eight columns are white: 255 * 2 / 8 is about 64. Sampling the full-size picture
    // would blend only a few of the 64 pixels and miss this mean.
    EXPECT_NEAR(grey, 64, 2);
}

// Compression works on blocks of 4 x 4 pixels, whatever the size of the picture, and the panel's plain colour
// comes from the picture's border.
TEST_F(PictureMemoryTest, PicturesAndPlainColoursKeepTheirColours) {
    // These sides leave 1, 2, 3 and 0 pixels in the last block of a row.
    for (const unsigned side : {65U, 66U, 67U, 68U}) {
        const std::string name = std::to_string(side) + ".png";
        writePicture(folder / name, side, std::vector(side * side, 0xFFC04020U));
        const auto picture = scene->add(create<Sprite>(name));
        picture->setScale(screenSize().width / picture->size().width);
        picture->setPosition(screenSize().center());
        // The panel covers the left half of the window and the picture shows in the right half, so
        // one screenshot checks both.
        const Size half{screenSize().width / 2, screenSize().height};
        const auto panel = scene->add(create<Panel>(half, Color{255, 255, 255}));
        ASSERT_TRUE(engine.saveScreenshot(folder / "shot.png"));
        const Pixels shown = readPng(folder / "shot.png");
        EXPECT_EQ(shown.row(32)[20], 0xFFFFFFFF) << side;
        // Compares red, green and blue one by one, with a tolerance for lossy compression. Column
        // 94 of 96 is close to the picture's right edge, where a block may be partly filled.
        for (const int shift : {16, 8, 0})
            EXPECT_NEAR(shown.row(32)[94] >> shift & 0xFF, 0xC04020 >> shift & 0xFF, 4) << side;
        picture->remove();
        panel->remove();
    }
}

TEST_F(PicturesTest, MissingPicturesAreLoggedOnceUnlessOptional) {
    write("broken.png", "no picture");
    EXPECT_EQ(pictures.findOptional("nothing.png"), nullptr);
    EXPECT_EQ(Log::errorCount(), 0);
    // Each lookup fails, but a picture that is asked for in every frame must not flood the log.
    for (int i = 0; i < 3; ++i) EXPECT_EQ(pictures.find("nothing.png"), nullptr);
    EXPECT_EQ(Log::errorCount(), 1);
    EXPECT_EQ(pictures.find("broken.png"), nullptr);
    pictures.addSheet("nothing.plist");
    EXPECT_FALSE(pictures.hasFrame("Slots_1.png"));
}

}  // namespace
}  // namespace engine
