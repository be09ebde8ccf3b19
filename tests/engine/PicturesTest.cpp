#include "engine/graphics/Pictures.h"

#include <SDL.h>
#include <gtest/gtest.h>
#include <webp/encode.h>

#include <algorithm>
#include <array>
#include <filesystem>
#include <fstream>

#include "engine/Engine.h"
#include "engine/base/Log.h"
#include "engine/files/Files.h"
#include "engine/graphics/PictureFile.h"
#include "engine/widgets/Panel.h"
#include "engine/widgets/Sprite.h"
#include "tests/engine/PngFile.h"

namespace engine {
namespace {

// Two sheets with a frame of the same name.
struct PicturesTest : testing::Test {
    std::filesystem::path folder = std::filesystem::temp_directory_path() / "pictures";
    Files files{{folder.string()}};
    Pictures pictures{files};

    PicturesTest() {
        std::filesystem::create_directories(folder);
        for (const std::string name : {"farm", "circus"}) {
            writePng(folder / (name + ".png"), 100, std::vector<std::uint32_t>(100UL * 50));
            write(name + ".plist", R"({"page":")" + name +
                                       R"(.png","frames":{"Slots_1.png":{"x":0,"y":0,"w":40,
                "h":20,"offsetX":10,"offsetY":4,"sourceW":60,"sourceH":30},"only_)" +
                                       name + R"(.png":{"w":1,"h":1},
                "glow.png":{"x":50,"y":0,"w":40,"h":20,"offsetX":10,"offsetY":4,"sourceW":60,"sourceH":30,
                "coarse":2}}})");
        }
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
    std::string owner() const {
        const auto frame = pictures.frame("Slots_1.png");
        return frame ? std::filesystem::path(frame->texture->path()).stem().string() : "";
    }
};

TEST_F(PicturesTest, NewestSheetWinsAndEveryAddIsCounted) {
    pictures.addSheet("farm.plist");
    pictures.addSheet("circus.plist");
    pictures.addSheet("circus.plist");
    EXPECT_EQ(owner(), "circus");
    pictures.removeSheet("circus.plist");
    EXPECT_EQ(owner(), "circus");
    pictures.addSheet("farm.plist");
    EXPECT_EQ(owner(), "farm");
    pictures.removeSheet("farm.plist");
    EXPECT_EQ(owner(), "circus");
    pictures.removeSheet("circus.plist");
    EXPECT_EQ(owner(), "farm");
    EXPECT_FALSE(pictures.hasFrame("only_circus.png"));
    pictures.removeSheet("circus.plist");
    pictures.addSheet("farm.plist");
    EXPECT_EQ(owner(), "farm");
    pictures.removeSheet("farm.plist");
    EXPECT_EQ(owner(), "farm");
    pictures.removeSheet("farm.plist");
    EXPECT_EQ(owner(), "");
    EXPECT_EQ(Log::errorCount(), 0);
}

TEST_F(PicturesTest, SizesInPoints) {
    pictures.addSheet("farm.plist");
    const auto frame = pictures.frame("Slots_1.png");
    EXPECT_EQ(frame->size, (Size{30, 15}));
    EXPECT_EQ(frame->trimmed, (Rect{5, 3, 20, 10}));
    EXPECT_EQ(pictures.find("farm.png")->size, (Size{50, 25}));
    const auto glow = pictures.frame("glow.png");  // lies there in half its size
    EXPECT_EQ(glow->trimmed, frame->trimmed);
    EXPECT_EQ(glow->pixels, (Rect{50, 0, 20, 10}));
}

TEST_F(PicturesTest, PngAndWebpGiveTheSamePixels) {
    const std::array<std::uint8_t, 8> rgba{255, 0, 0, 255, 0, 255, 0, 102};
    writePng(folder / "png.png", 2, {0xFFFF0000, 0x6600FF00});
    std::uint8_t* webp = nullptr;
    const std::size_t size = WebPEncodeLosslessRGBA(rgba.data(), 2, 1, 8, &webp);
    write("webp.png", std::string(reinterpret_cast<const char*>(webp), size));
    WebPFree(webp);
    for (const char* name : {"png.png", "webp.png"}) {
        const std::string file = folder / name;
        ASSERT_EQ(readPictureSize(file), (PixelSize{2, 1})) << name;
        const auto picture = readPicture(file, {2, 1});
        ASSERT_FALSE(picture.empty()) << name;
        EXPECT_EQ(picture.row(0)[0], 0xFFFF0000U) << name;
        EXPECT_EQ(picture.row(0)[1], 0x66006600U) << name;
    }
}

TEST_F(PicturesTest, APageTakesMemoryOnlyWhileItIsShown) {
    write("farm.plist", R"({"page":"farm.png","frames":{"cow.png":{"w":40,"h":20},
        "night.png":{"page":"circus.png","w":40,"h":20}}})");
    EngineOptions options;
    options.headless = true;
    options.window = {96, 64};
    options.roots = {folder.string()};
    Engine engine(options);
    SDL_GL_LoadLibrary(nullptr);  // never unloaded: the driver would leave its settings behind as a leak
    const auto scene = create<Scene>();
    engine.director().replaceScene(scene);
    engine.step();
    engine.pictures().addSheet("farm.plist");
    scene->add(create<Sprite>("cow.png"))->setOpacity(0);
    const auto bytes = [&] {
        engine.drawFrame();
        return engine.pictures().textureBytes();
    };
    EXPECT_EQ(bytes(), 0);
    auto night = scene->add(create<Sprite>("night.png"));
    const std::size_t page = night->frame()->texture->bytes();
    EXPECT_EQ(bytes(), page);

    night->remove();
    night.reset();
    engine.step(600);
    EXPECT_EQ(bytes(), page) << "there is room, and it may come back";
    engine.pictures().dropUnused();
    EXPECT_EQ(bytes(), 0);
    night = scene->add(create<Sprite>("night.png"));
    EXPECT_EQ(bytes(), page);

    // A node still shows it when its sheet comes back.
    engine.pictures().removeSheet("farm.plist");
    engine.pictures().addSheet("farm.plist");
    EXPECT_EQ(engine.pictures().frame("night.png")->texture, night->frame()->texture);
}

// Pictures on a screen, to see what they cost.
struct PictureMemoryTest : PicturesTest {
    Engine engine{{.window = {96, 64}, .headless = true, .roots = {folder.string()}, .storeFile = ""}};
    Ref<Scene> scene = create<Scene>();

    PictureMemoryTest() {
        SDL_GL_LoadLibrary(nullptr);  // as above
        engine.director().replaceScene(scene);
        engine.step();
    }
    // White lines, a pixel wide, on black.
    Ref<Sprite> show(const std::string& name, unsigned side = 128) {
        std::vector<std::uint32_t> pixels;
        for (unsigned i = 0; i < side * side; ++i)
            pixels.push_back(i % side % 4 == 0 ? 0xFFFFFFFF : 0xFF000000);
        writePng(folder / name, side, pixels);
        auto sprite = scene->add(create<Sprite>(name));
        sprite->setPosition(screenSize().center());
        return sprite;
    }
    void play(int ticks) {
        engine.step(ticks);
        engine.drawFrame();
    }
};

TEST_F(PictureMemoryTest, WhatIsNotOnTheScreenMakesRoom) {
    const auto shown = show("shown.png", 300);
    const auto blinking = show("blinking.png", 300);
    const auto hidden = show("hidden.png", 300);
    auto closed = show("closed.png", 300);
    play(1);
    hidden->setVisible(false);
    play(600);
    blinking->setVisible(false);
    closed->remove();
    closed.reset();

    // What is read next needs more than a phone should hold. Its head alone is enough to know.
    using namespace std::string_literals;
    write("scenery.png", "RIFF\x20\0\0\0WEBPVP8L\x14\0\0\0\x2F\xFF\xFF\xFF\x0F"s + std::string(15, '\0'));
    ASSERT_EQ(readPictureSize(folder / "scenery.png"), (PixelSize{16384, 16384}));
    scene->add(create<Sprite>("scenery.png"));
    play(5);
    EXPECT_TRUE(shown->frame()->texture->loaded());
    EXPECT_TRUE(blinking->frame()->texture->loaded()) << "it would be read again and again";
    EXPECT_FALSE(hidden->frame()->texture->loaded());
    EXPECT_FALSE(engine.pictures().find("closed.png")->texture->loaded());

    hidden->setVisible(true);
    play(1);
    EXPECT_TRUE(hidden->frame()->texture->loaded());
}

TEST_F(PictureMemoryTest, APictureComesBackAsItWas) {
    const auto sprite = show("lines.png");
    ASSERT_TRUE(engine.shot(folder / "before.png"));
    sprite->frame()->texture->unload();
    ASSERT_TRUE(engine.shot(folder / "after.png"));
    const Pixels before = readPicture(folder / "before.png", {96, 64});
    const Pixels after = readPicture(folder / "after.png", {96, 64});
    EXPECT_TRUE(std::equal(before.row(0), before.row(64), after.row(0)));
}

TEST_F(PictureMemoryTest, LinesBlendWhereAPictureIsDrawnSmall) {
    const auto sprite = show("lines.png");
    sprite->setScale(screenSize().height / 64 * PICTURE_DENSITY / 8);  // of a pixel for a pixel
    ASSERT_TRUE(engine.shot(folder / "shot.png"));
    const auto grey = readPicture(folder / "shot.png", {96, 64}).row(32)[48] & 0xFF;
    EXPECT_NEAR(grey, 64, 2);
}

// It is packed by four pixels, whatever its size, and the plain colour above it comes from its border.
TEST_F(PictureMemoryTest, APictureAndAPlainColourKeepTheirColours) {
    for (const unsigned side : {65U, 66U, 67U, 68U}) {
        const std::string name = std::to_string(side) + ".png";
        writePng(folder / name, side, std::vector(side * side, 0xFFC04020U));
        const auto picture = scene->add(create<Sprite>(name));
        picture->setScale(screenSize().width / picture->size().width);
        picture->setPosition(screenSize().center());
        const Size half{screenSize().width / 2, screenSize().height};
        const auto panel = scene->add(create<Panel>(half, Color{255, 255, 255}));
        ASSERT_TRUE(engine.shot(folder / "shot.png"));
        const Pixels shown = readPicture(folder / "shot.png", {96, 64});
        EXPECT_EQ(shown.row(32)[20], 0xFFFFFFFF) << side;
        for (const int shift : {16, 8, 0})
            EXPECT_NEAR(shown.row(32)[94] >> shift & 0xFF, 0xC04020 >> shift & 0xFF, 4) << side;
        picture->remove();
        panel->remove();
    }
}

TEST_F(PicturesTest, MissingOnesAreReportedOnceUnlessOptional) {
    write("broken.png", "no picture");
    EXPECT_EQ(pictures.findOptional("nothing.png"), nullptr);
    EXPECT_EQ(Log::errorCount(), 0);
    for (int i = 0; i < 3; ++i) EXPECT_EQ(pictures.find("nothing.png"), nullptr);
    EXPECT_EQ(Log::errorCount(), 1);
    EXPECT_EQ(pictures.find("broken.png"), nullptr);
    pictures.addSheet("nothing.plist");
    EXPECT_FALSE(pictures.hasFrame("Slots_1.png"));
}

}  // namespace
}  // namespace engine
