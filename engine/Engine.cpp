#include "engine/Engine.h"

#include <SDL.h>

#ifdef __GLIBC__
#include <malloc.h>
#endif

#include <algorithm>
#include <functional>
#include <map>
#include <memory>
#include <optional>
#include <stdexcept>
#include <utility>

#include "engine/FrameClock.h"
#include "engine/Window.h"
#include "engine/WindowVisibility.h"
#include "engine/base/Log.h"
#include "engine/graphics/Fonts.h"
#include "engine/scene/SceneUpdater.h"

namespace engine {
namespace {
Engine* running = nullptr;

// Converts window coordinates, as the mouse has them, to design points. The screen lies in the middle of the
// window.
Point toScreen(Size window, Size screen, float x, float y) {
    const float scale = std::min(window.width / screen.width, window.height / screen.height);
    const Point middle = window.center();
    return {(x - middle.x) / scale + screen.width / 2, (middle.y - y) / scale + screen.height / 2};
}

// Makes the allocator return large blocks (pictures, sounds) to the system as soon as they are freed. By
// default it begins to keep such blocks for reuse.
void configureAllocator() {
#ifdef __GLIBC__
    mallopt(M_MMAP_THRESHOLD, 128 << 10);
    mallopt(M_TRIM_THRESHOLD, 4 << 20);
    mallopt(M_ARENA_MAX, 3);  // saves memory, because each arena keeps what was freed in it
#endif
}

Key keyOf(SDL_Keycode code) {
    switch (code) {
        case SDLK_ESCAPE:
        case SDLK_AC_BACK:
            return Key::Back;
        case SDLK_BACKSPACE:
            return Key::Backspace;
        default:
            return Key::Other;
    }
}
}  // namespace

struct Engine::Parts {
    explicit Parts(const EngineOptions& options)
        : isDeterministic((options.headless || !options.hasRenderer) && !options.realTime),
          files(options.searchRoots),
          store(options.storeFile),
          random(options.seed),
          audio(files, isDeterministic),
          textures(files),
          pictures(files, textures) {
        if (options.hasRenderer) {
            window.emplace(options.window, options.headless, options.realTime ? options.hertz : 0);
            canvas.emplace(window->renderer());
        }
        director.emplace(fitScreen(window ? window->size() : options.window), preloadCheck(options));
    }

    std::function<bool(Node&)> preloadCheck(const EngineOptions& options);
    void readInput();
    void addFrameTime(Uint64 start, const Device::DriverCost& before, double simulatedSeconds, bool isShown);

    // Whether runs are repeatable: then pages don't wait for pictures, and each frame reads those that it
    // draws.
    bool isDeterministic;
    bool quitting = false;
    std::function<void()> foregroundHandler;
    // Each member uses only those above it. They are destroyed in reverse order.
    Files files;
    KeyValueStore store;
    Random random;
    Audio audio;
    std::optional<Window> window;
    std::optional<Canvas> canvas;
    Fonts fonts;
    TextureCache textures;
    Pictures pictures;
    DataCache dataCache;
    std::optional<Director> director;
    FrameClock clock;
    Uint64 lastFrameStart = SDL_GetPerformanceCounter();
    FrameTimes frameTimes;
    bool hasShownFrame = false;
    Uint64 screenOnUntil = 0;
};

void Engine::Parts::readInput() {
    const Size screen = director->screen();
    const Size size = window->size();
    const auto mouse = [&](int x, int y) {
        return toScreen(size, screen, static_cast<float>(x), static_cast<float>(y));
    };
    const auto touch = [&](const SDL_TouchFingerEvent& finger) {
        return toScreen(size, screen, finger.x * size.width, finger.y * size.height);
    };
    const auto press = [&](Point at, FingerId finger) {
        // Presses on the black borders of the window are ignored.
        if (Rect{0, 0, screen.width, screen.height}.contains(at)) director->pointerDown(at, finger);
    };
    SDL_Event event;
    while (SDL_PollEvent(&event)) {
        switch (event.type) {
            case SDL_QUIT:
                quitting = true;
                break;
            case SDL_MOUSEBUTTONDOWN:
                if (event.button.button == SDL_BUTTON_LEFT)
                    press(mouse(event.button.x, event.button.y), MOUSE);
                break;
            case SDL_MOUSEMOTION:
                if (event.motion.state & SDL_BUTTON_LMASK)
                    director->pointerMove(mouse(event.motion.x, event.motion.y));
                break;
            case SDL_MOUSEBUTTONUP:
                if (event.button.button == SDL_BUTTON_LEFT)
                    director->pointerUp(mouse(event.button.x, event.button.y));
                break;
            case SDL_FINGERDOWN:
                press(touch(event.tfinger), event.tfinger.fingerId);
                break;
            case SDL_FINGERMOTION:
                director->pointerMove(touch(event.tfinger), event.tfinger.fingerId);
                break;
            case SDL_FINGERUP:
                director->pointerUp(touch(event.tfinger), event.tfinger.fingerId);
                break;
            case SDL_KEYUP:
                director->keyReleased(keyOf(event.key.keysym.sym), event.key.keysym.sym);
                break;
            case SDL_WINDOWEVENT:
                if (foregroundHandler && (event.window.event == SDL_WINDOWEVENT_RESTORED ||
                                          event.window.event == SDL_WINDOWEVENT_FOCUS_GAINED))
                    director->defer(foregroundHandler);
                break;
            default:
                break;
        }
    }
}

std::function<bool(Node&)> Engine::Parts::preloadCheck(const EngineOptions& options) {
    if (options.pageDelayTicks > 0) {
        using Waited = std::map<Weak<Node>, int, std::owner_less<>>;
        return [delayTicks = options.pageDelayTicks, waited = Waited()](Node& page) mutable {
            // Doesn't delay nodes again that belong to a page that has just opened.
            const Node* parent = page.parent();
            if (parent && parent->visibleSince() == SceneUpdater::current()->tick()) return true;
            const Weak<Node> key = page.weak_from_this();
            return ++waited[key] > delayTicks && waited.erase(key) > 0;
        };
    }
    if (isDeterministic) return {};
    return [this](Node&) { return !textures.isLoading(); };
}

void Engine::Parts::addFrameTime(Uint64 start, const Device::DriverCost& before, double simulatedSeconds,
                                 bool isShown) {
    // Ignores frames up to the first visible one, because the program is still starting.
    if (!std::exchange(hasShownFrame, hasShownFrame || isShown)) return;
    constexpr double SECONDS_PER_BYTE = 0.001 / (1 << 20);
    const auto all = static_cast<double>(SDL_GetPerformanceCounter() - start) /
                     static_cast<double>(SDL_GetPerformanceFrequency());
    const Device::DriverCost& now = canvas->device()->driverCost;
    frameTimes.add(all - (now.seconds - before.seconds) +
                       static_cast<double>(now.bytes - before.bytes) * SECONDS_PER_BYTE,
                   simulatedSeconds, isShown);
}

Engine::Engine(EngineOptions options) {
    if (running) throw std::logic_error("another Engine exists already");
    configureAllocator();
    setWindowVisible(true);
    parts_ = std::make_unique<Parts>(options);
    running = this;
}

Engine::~Engine() {
    parts_->director.reset();  // scenes use everything else until they are destroyed
    parts_.reset();
    running = nullptr;
}

Engine& Engine::get() {
    if (!running) throw std::logic_error("no Engine exists");
    return *running;
}

Files& Engine::files() {
    return parts_->files;
}

TextureCache& Engine::textures() {
    return parts_->textures;
}

Pictures& Engine::pictures() {
    return parts_->pictures;
}

Fonts& Engine::fonts() {
    return parts_->fonts;
}

DataCache& Engine::dataCache() {
    return parts_->dataCache;
}

Audio& Engine::audio() {
    return parts_->audio;
}

Random& Engine::random() {
    return parts_->random;
}

KeyValueStore& Engine::store() {
    return parts_->store;
}

Director& Engine::director() {
    return *parts_->director;
}

Canvas* Engine::canvas() {
    return parts_->canvas ? &*parts_->canvas : nullptr;
}

void Engine::runLoop(double seconds) {
    Window& window = *parts_->window;
    const auto frequency = static_cast<double>(SDL_GetPerformanceFrequency());
    const double end = parts_->director->time() + seconds;
    while (!parts_->quitting && parts_->director->time() < end) {
        const Uint64 now = SDL_GetPerformanceCounter();
        parts_->readInput();
        const double elapsed =
            static_cast<double>(now - std::exchange(parts_->lastFrameStart, now)) / frequency;
        setWindowVisible(!window.isHidden());
        window.setScreenOn(SDL_GetTicks64() < parts_->screenOnUntil);
        const Device::DriverCost before = parts_->canvas->device()->driverCost;
        const auto [due, length] = parts_->clock.ticksFor(elapsed);
        const bool isShown = runFrame(due, length);
        constexpr Uint32 HIDDEN_DELAY_MILLISECONDS = 16;
        if (!isShown || !window.hasVsync()) SDL_Delay(isWindowVisible() ? 1 : HIDDEN_DELAY_MILLISECONDS);
        if (isWindowVisible()) parts_->addFrameTime(now, before, due * length, isShown);
    }
}

FrameTimes Engine::takeFrameTimes() {
    return parts_->frameTimes.take();
}

void Engine::keepScreenOn() {
    parts_->screenOnUntil = SDL_GetTicks64() + 60'000;
}

void Engine::quit() {
    parts_->quitting = true;
}

bool Engine::isQuitting() const {
    return parts_->quitting;
}

void Engine::step(int ticks, double length) {
    for (int i = 0; i < ticks; ++i) {
        const Scene* before = parts_->director->runningScene().get();
        parts_->director->tick(length);
        parts_->audio.tick(length);
        if (parts_->director->runningScene().get() != before) {
            parts_->dataCache.evictUnused();
            parts_->textures.evictUnused();
        }
    }
    // Loads textures once per frame, not per tick: uploads delay the frame, and a late frame has several
    // ticks. Repeatable runs load nothing in advance, as their result must not depend on the speed of the
    // disk.
    const bool loadsAhead = parts_->canvas && !parts_->isDeterministic;
    parts_->textures.update(loadsAhead ? parts_->canvas->device() : nullptr, ticks * length);
}

bool Engine::runFrame(int ticks, double length) {
    step(ticks, length);
    parts_->store.flush();
    if (!isWindowVisible() || !parts_->director->runningScene()) return false;
    drawFrame();
    return true;
}

void Engine::drawFrame() {
    if (!parts_->canvas) return;
    render();
    present();
}

bool Engine::saveScreenshot(const std::string& pngPath) {
    if (!parts_->canvas) return false;
    render();
    const bool saved = parts_->window->saveScreenshot(pngPath);
    present();
    return saved;
}

void Engine::render() {
    parts_->canvas->begin(parts_->director->screen());
    parts_->director->draw(*parts_->canvas);
    parts_->canvas->end();
}

void Engine::present() {
    const Device::DriverTimer timer(*parts_->canvas->device());
    parts_->window->present();
}

void Engine::setForegroundHandler(std::function<void()> f) {
    parts_->foregroundHandler = std::move(f);
}

}  // namespace engine
