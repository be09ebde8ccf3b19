// Compares 20,000 moving sprites, each a node of its own, with SDL drawing the same quads directly.
#include <SDL.h>
#include <benchmark/benchmark.h>

#include <memory>
#include <vector>

#include "engine/Engine.h"
#include "engine/widgets/Sprite.h"

namespace {
using namespace engine;

constexpr std::size_t COUNT = 20'000;
constexpr float SIDE = 16;

// Points that move and bounce off the edges of the screen.
class MovingPoints {
  public:
    explicit MovingPoints(Size screen) : screen_(screen) {
        Random random(1);
        const auto randomUpTo = [&](double length) { return static_cast<float>(random.real(0, length)); };
        for (std::size_t i = 0; i < COUNT; ++i) {
            places_.push_back({randomUpTo(screen.width), randomUpTo(screen.height)});
            speeds_.push_back({randomUpTo(4) - 2, randomUpTo(4) - 2});
        }
    }
    template <class Place>
    void move(Place place) {
        for (std::size_t i = 0; i < COUNT; ++i) {
            Point& at = places_[i];
            Point& speed = speeds_[i];
            at = at + speed;
            if (at.x < 0 || at.x > screen_.width) speed.x = -speed.x;
            if (at.y < 0 || at.y > screen_.height) speed.y = -speed.y;
            place(i, at);
        }
    }

  private:
    Size screen_;
    std::vector<Point> places_;
    std::vector<Point> speeds_;
};

SDL_Renderer* renderer() {
    return SDL_GetRenderer(SDL_GetWindowFromID(1));
}

// Waits until the frame is drawn, not just queued by the driver, by reading a pixel.
void waitForFrame() {
    const SDL_Rect corner{0, 0, 1, 1};
    Uint32 pixel = 0;
    SDL_RenderReadPixels(renderer(), &corner, SDL_PIXELFORMAT_ARGB8888, &pixel, sizeof pixel);
}

std::shared_ptr<const SpriteFrame> picture() {
    static const std::string SHEET = "Slots/SlotsCommon/SlotsCommon.plist";
    auto& pictures = Engine::get().pictures();
    pictures.addSheet(SHEET);
    return pictures.frame("slots_top_badge.png");
}

EngineOptions headless() {
    EngineOptions options;
    options.headless = true;
    options.searchRoots = {ASSETS_FOLDER, RENDERED_FOLDER};
    return options;
}

void engine_sprites(benchmark::State& state) {
    Engine engine(headless());
    auto scene = create<Scene>();
    engine.director().replaceScene(scene);
    engine.step();
    const auto frame = picture();
    if (!frame) return state.SkipWithError("pictures not found: run ninja -C build/dev rendered first");
    std::vector<Ref<Sprite>> sprites(COUNT);
    for (auto& sprite : sprites) {
        sprite = scene->add(create<Sprite>());
        sprite->setFrame(frame);
        sprite->setScale(SIDE / frame->size.width);
    }
    engine.drawFrame();  // loads the texture
    MovingPoints points(engine.director().screen());
    for (auto _ : state) {
        points.move([&](std::size_t i, Point at) { sprites[i]->setPosition(at); });
        engine.step();
        engine.drawFrame();
        waitForFrame();
    }
    state.counters["drawCalls"] = engine.canvas()->drawCalls();
}

// Draws the same texture at the same positions with a single draw call per frame.
void bare_quads(benchmark::State& state) {
    Engine engine(headless());
    const auto frame = picture();
    if (!frame) return state.SkipWithError("pictures not found: run ninja -C build/dev rendered first");
    // Lets the engine draw the picture once, which creates the texture.
    auto scene = create<Scene>();
    scene->add(create<Sprite>())->setFrame(frame);
    engine.director().replaceScene(scene);
    engine.step();
    engine.drawFrame();
    SDL_Texture* texture = frame->texture->handle();
    if (!texture) return state.SkipWithError("cannot create a texture");

    const Point from = frame->texture->toTextureCoordinates(frame->pixels.x, frame->pixels.y);
    const Point to = frame->texture->toTextureCoordinates(frame->pixels.x + frame->pixels.width,
                                                          frame->pixels.y + frame->pixels.height);
    const SDL_Color white{255, 255, 255, 255};
    std::vector<SDL_Vertex> corners(COUNT * 4);
    std::vector<int> order;
    for (int first = 0; first < static_cast<int>(COUNT) * 4; first += 4) {
        for (const int corner : {0, 1, 2, 0, 2, 3}) order.push_back(first + corner);
    }
    const float height = engine.director().screen().height;
    MovingPoints points(engine.director().screen());
    for (auto _ : state) {
        points.move([&](std::size_t i, Point at) {
            const float left = at.x - SIDE / 2;
            const float top = height - at.y - SIDE / 2;
            SDL_Vertex* corner = &corners[i * 4];
            corner[0] = {{left, top}, white, {from.x, from.y}};
            corner[1] = {{left + SIDE, top}, white, {to.x, from.y}};
            corner[2] = {{left + SIDE, top + SIDE}, white, {to.x, to.y}};
            corner[3] = {{left, top + SIDE}, white, {from.x, to.y}};
        });
        SDL_RenderClear(renderer());
        SDL_RenderGeometry(renderer(), texture, corners.data(), static_cast<int>(corners.size()),
                           order.data(), static_cast<int>(order.size()));
        SDL_RenderPresent(renderer());
        waitForFrame();
    }
}

BENCHMARK(engine_sprites)->Unit(benchmark::kMillisecond)->MinTime(2)->UseRealTime();
BENCHMARK(bare_quads)->Unit(benchmark::kMillisecond)->MinTime(2)->UseRealTime();
}  // namespace
