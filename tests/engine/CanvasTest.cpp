/*
 * Checks what a canvas really draws by reading single pixels back from an SDL renderer, and how
 * much work it does through its counts of draw calls and overdraw. The fixture opens the window,
 * the renderer and the canvas and begins a frame. A test then draws, calls end() and reads the
 * colours, in this order, as drawing may be batched until the end. Tests that need a picture with
 * chosen pixels write it to a file and load it into a texture.
 */
#include "engine/graphics/Canvas.h"

#include <SDL.h>
#include <gtest/gtest.h>

#include <algorithm>
#include <array>
#include <filesystem>

#include "engine/graphics/Texture.h"
#include "tests/engine/PictureFiles.h"

namespace engine {
namespace {

// Draws in a small invisible window and reads the colours back. One point is one pixel, y grows upwards.
class CanvasTest : public testing::Test {
  protected:
    static constexpr int SIDE = 64;

    void SetUp() override {
        // The hint has an effect only on renderers created after it, so it comes first.
        SDL_SetHint(SDL_HINT_RENDER_DRIVER, "opengl");
        ASSERT_EQ(SDL_InitSubSystem(SDL_INIT_VIDEO), 0) << SDL_GetError();
        window_ = SDL_CreateWindow("", 0, 0, SIDE, SIDE, SDL_WINDOW_HIDDEN | SDL_WINDOW_OPENGL);
        renderer_ = SDL_CreateRenderer(window_, -1, 0);
        ASSERT_NE(renderer_, nullptr) << SDL_GetError();
        canvas_ = std::make_unique<Canvas>(renderer_);
        canvas_->begin({SIDE, SIDE});
    }
    void TearDown() override {
        // The canvas works on the renderer and the renderer on the window, so they are destroyed
        // in the reverse order of their creation.
        canvas_.reset();
        SDL_DestroyRenderer(renderer_);
        SDL_DestroyWindow(window_);
    }

    // Returns a blank texture with its white rows as the picture.
    static SpriteFrame plain() {
        // Each call makes its own texture. Two frames from plain() therefore cannot share a batch,
        // which the batching test relies on.
        auto texture = std::make_shared<Texture>(8, 8);
        const auto white = static_cast<float>(paddedSize({8, 8}).height - 3);
        return {texture, {0, white, 2, 2}, {10, 10}, {0, 0, 10, 10}};
    }
    // Writes the pixels to a file and returns a texture loaded from it.
    std::shared_ptr<Texture> read(int width, const std::vector<std::uint32_t>& pixels) const {
        const auto file = std::filesystem::temp_directory_path() / "canvas.png";
        writePicture(file, width, pixels);
        auto texture = std::make_shared<Texture>(file, *readTextureHeader(file));
        texture->load(canvas_->device());  // loads now, as the next texture uses the same file
        return texture;
    }
    void square(const SpriteFrame& frame, float x, float y, Color color) {
        canvas_->drawSpriteFrameInColor(frame, {x, y, 10, 10}, color);
    }
    std::string at(int x, int y) {  // as RRGGBB
        std::array<std::uint8_t, 3> rgb{};
        // SDL counts rows from the top, so y is flipped: y = 0 reads row 63.
        const SDL_Rect pixel{x, SIDE - 1 - y, 1, 1};
        SDL_RenderReadPixels(renderer_, &pixel, SDL_PIXELFORMAT_RGB24, rgb.data(), 3);
        // Six hex digits and the terminating zero.
        std::array<char, 7> text{};
        SDL_snprintf(text.data(), text.size(), "%02X%02X%02X", rgb[0], rgb[1], rgb[2]);
        return text.data();
    }

    SDL_Window* window_ = nullptr;
    SDL_Renderer* renderer_ = nullptr;
    std::unique_ptr<Canvas> canvas_;
};

constexpr Color RED{255, 0, 0, 255};
constexpr Color GREEN{0, 255, 0, 255};

// Five buttons and five letters alternate between two textures. Buttons do not overlap the letters
// of their neighbours, so they can be drawn together, followed by the letters together. The last
// button lies over a letter and has to come after it, which makes three draw calls instead of
// eleven.
TEST_F(CanvasTest, BatchesQuadsButKeepsTheOrderOfOverlappingOnes) {
    const SpriteFrame button = plain();
    const SpriteFrame letter = plain();
    for (float x = 0; x < 60; x += 12) {
        square(button, x, 0, RED);
        square(letter, x, 0, GREEN);
    }
    square(button, 0, 5, RED);  // covers the upper half of the first letter
    canvas_->end();
    EXPECT_EQ(at(5, 2), "00FF00");
    EXPECT_EQ(at(53, 2), "00FF00");
    EXPECT_EQ(at(5, 7), "FF0000");
    EXPECT_EQ(canvas_->drawCalls(), 3);
}

TEST_F(CanvasTest, ClipsIntersectAndFollowTheTransform) {
    canvas_->setTransform({2, 0, 0, 2, 10, 0});
    canvas_->pushClip({0, 0, 10, 10});  // x from 10 to 30, y from 0 to 20
    // The first clip keeps the place it had under the old transform, although the transform is
    // reset here.
    canvas_->setTransform({});
    // Together both clips leave x from 20 to 30 and y from 10 to 20.
    canvas_->pushClip({20, 10, 40, 40});
    canvas_->setTransform({0.6F, 0.8F, -0.8F, 0.6F, 25, -20});  // rotated, so that the clip cuts diagonally
    // Even when rotated, this covers the whole screen, so a black pixel is the work of the clips.
    canvas_->drawRect({-100, -100, 200, 200}, RED);
    canvas_->popClip();
    canvas_->popClip();
    canvas_->setTransform({});
    // Lies outside both clips, so it shows up only if they have been popped.
    canvas_->drawRect({50, 50, 5, 5}, GREEN);
    canvas_->end();
    EXPECT_EQ(at(25, 15), "FF0000");
    // Each point lies inside one of the clips but outside the other: (15, 15) and (25, 5) are in
    // the first, (35, 15) and (25, 25) in the second.
    for (const auto& [x, y] : {std::pair{15, 15}, {25, 5}, {35, 15}, {25, 25}}) EXPECT_EQ(at(x, y), "000000");
    EXPECT_EQ(at(52, 52), "00FF00");
}

TEST_F(CanvasTest, BlendModesRespectOpacity) {
    const SpriteFrame white = plain();
    canvas_->drawRect({0, 0, 64, 64}, {100, 100, 100, 255});
    // The squares stand 20 apart, so each one blends with the grey background and not with another
    // square.
    for (const auto& [blend, x] :
         {std::pair{Blend::Normal, 0.0F}, {Blend::Add, 20.0F}, {Blend::Brighten, 40.0F}}) {
        canvas_->setTint(RED, 0.4F);
        canvas_->setBlend(blend);
        canvas_->drawSpriteFrame(white, {x, 0, 10, 10});
    }
    canvas_->end();
    EXPECT_EQ(at(5, 5), "A23C3C");   // 100 + (255 - 100) * 0.4; 100 * 0.6
    EXPECT_EQ(at(25, 5), "CA6464");  // 100 + 255 * 0.4
    EXPECT_EQ(at(45, 5), "8C6464");  // 100 + 100 * 0.4
}

TEST_F(CanvasTest, PicturesBehindAnOpaqueOneAreNotDrawn) {
    // A sheet with an opaque picture above a translucent one.
    constexpr std::size_t WIDTH = 200;
    std::vector<std::uint32_t> pixels(WIDTH * 100, 0xFFFF0000);
    // Adds two empty rows between the pictures, which is why the translucent one starts at row
    // 102.
    pixels.resize(WIDTH * 102);
    pixels.resize(WIDTH * 202, 0x80800000);
    const auto texture = read(WIDTH, pixels);

    // The first rectangle reaches 10 points beyond every side of the screen. The second ends
    // exactly at the screen edges, and there the background is still drawn.
    constexpr Rect OVER_THE_EDGE{-10, -10, 84, 84}, TO_THE_EDGE{0, 0, SIDE, SIDE};
    struct Case {
        const char* what;
        float y;  // position on the sheet
        Rect where;
        float opacity, filled;
        std::string color;
    };
    // The column after the opacity is the expected overdraw in screens: 1 if the green background
    // is skipped, 2 if it is drawn as well. With opacity 0.6 the colour is 255 * 0.6 = 99 hex in
    // red and 255 * 0.4 = 66 hex in green.
    for (const Case& each : {Case{"opaque", 0, OVER_THE_EDGE, 1, 1, "FF0000"},
                             {"faded", 0, OVER_THE_EDGE, 0.6F, 2, "996600"},
                             {"translucent", 102, OVER_THE_EDGE, 1, 2, "807F00"},
                             {"opaque, edge inside the screen", 0, TO_THE_EDGE, 1, 2, "FF0000"}}) {
        canvas_->begin({SIDE, SIDE});
        canvas_->drawRect({0, 0, SIDE, SIDE}, GREEN);
        canvas_->setTint(WHITE, each.opacity);
        canvas_->drawSpriteFrame({texture, {0, each.y, WIDTH, 100}, {100, 50}, {0, 0, 100, 50}}, each.where);
        canvas_->end();
        EXPECT_NEAR(canvas_->overdraw(), each.filled, 0.01) << each.what;
        EXPECT_EQ(at(30, 30), each.color) << each.what;
    }
}

TEST_F(CanvasTest, MaskBeyondTheScreenEdgeDoesNotStretchItsContent) {
    const SpriteFrame mask = plain();
    // The mask ends at 84, which is 20 points beyond the screen. If the visible 20 points were
    // stretched to 40, the border between red and green would move from 54 to 64, and the pixel at
    // 56 would be red.
    canvas_->pushMask(mask, {44, 44, 40, 40});
    canvas_->drawRect({44, 44, 10, 10}, RED);
    canvas_->drawRect({54, 44, 30, 10}, GREEN);
    // Takes the same mask and rectangle as pushMask().
    canvas_->popMask(mask, {44, 44, 40, 40});
    canvas_->end();
    EXPECT_EQ(at(52, 50), "FF0000");
    EXPECT_EQ(at(56, 50), "00FF00");
    // Inside the mask but above both rectangles, so nothing may appear here.
    EXPECT_EQ(at(50, 56), "000000");
}

TEST_F(CanvasTest, OpaqueMaskIsDrawnAsClip) {
    constexpr std::size_t WIDTH = 200;
    const auto texture = read(WIDTH, std::vector<std::uint32_t>(WIDTH * 100, 0xFFFF0000));
    const SpriteFrame mask{texture, {0, 0, WIDTH, 100}, {100, 50}, {0, 0, 100, 50}};
    canvas_->begin({SIDE, SIDE});
    constexpr Rect HALF{0, 0, 32, SIDE};
    canvas_->pushMask(mask, HALF);
    canvas_->drawRect({0, 0, SIDE, SIDE}, GREEN);
    canvas_->popMask(mask, HALF);
    canvas_->end();
    // The green rectangle fills half the screen once. Drawing the mask picture too would raise the
    // value.
    EXPECT_NEAR(canvas_->overdraw(), 0.5, 0.02);
    EXPECT_EQ(at(31, 30), "00FF00");
    EXPECT_EQ(at(33, 30), "000000");
}

}  // namespace
}  // namespace engine
