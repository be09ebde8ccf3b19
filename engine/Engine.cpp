#include "engine/Engine.h"

#include <SDL.h>

#ifdef __GLIBC__
#include <malloc.h>
#endif

#include <algorithm>
#include <optional>
#include <stdexcept>
#include <utility>

#include "engine/FrameClock.h"
#include "engine/Sight.h"
#include "engine/Window.h"
#include "engine/base/Log.h"
#include "engine/graphics/Fonts.h"

namespace engine {
namespace {
Engine* running = nullptr;
bool seen = true;

// From the window, as the mouse counts, to design points; the screen lies in the middle of the window.
Point toScreen(Size window, Size screen, int x, int y) {
    const float scale = std::min(window.width / screen.width, window.height / screen.height);
    const Point middle = window.center();
    return {(static_cast<float>(x) - middle.x) / scale + screen.width / 2,
            (middle.y - static_cast<float>(y)) / scale + screen.height / 2};
}

// Pictures come and go in large blocks. By itself the allocator soon keeps such blocks for later, which costs
// more memory than the pictures on screen.
void returnLargeBlocks() {
#ifdef __GLIBC__
    constexpr int MEGABYTE = 1 << 20;
    mallopt(M_MMAP_THRESHOLD, MEGABYTE);  // the vertices of a frame are smaller, and wanted every frame
    mallopt(M_TRIM_THRESHOLD, 32 * MEGABYTE);
    mallopt(M_ARENA_MAX, 1);  // else the threads that read pictures keep memory of their own
#endif
}

// The gaps that small pictures and closed pages have left between what stays.
void returnFreeMemory() {
#ifdef __GLIBC__
    malloc_trim(0);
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
        : headless(options.headless || !options.drawing),
          files(options.roots),
          store(options.storeFile),
          random(options.seed),
          audio(files, headless),
          pictures(files) {
        if (options.drawing) {
            window.emplace(options.title, options.window, options.headless);
            canvas.emplace(window->renderer());
        }
        director.emplace(fitScreen(window ? window->size() : options.window));
    }

    void readInput();

    bool headless;
    bool quitting = false;
    std::function<void()> foreground;
    // Each uses only what stands before it; the last goes first.
    Files files;
    KeyValueStore store;
    Random random;
    Audio audio;
    std::optional<Window> window;
    std::optional<Canvas> canvas;
    Fonts fonts;
    Pictures pictures;
    DataCache dataCache;
    std::optional<Director> director;
};

void Engine::Parts::readInput() {
    const auto place = [this](int x, int y) { return toScreen(window->size(), director->screen(), x, y); };
    SDL_Event event;
    while (SDL_PollEvent(&event)) {
        switch (event.type) {
            case SDL_QUIT:
                quitting = true;
                break;
            // The first finger comes as the left mouse button too.
            case SDL_MOUSEBUTTONDOWN:
                if (event.button.button == SDL_BUTTON_LEFT)
                    director->pointerDown(place(event.button.x, event.button.y));
                break;
            case SDL_MOUSEMOTION:
                if (event.motion.state & SDL_BUTTON_LMASK)
                    director->pointerMove(place(event.motion.x, event.motion.y));
                break;
            case SDL_MOUSEBUTTONUP:
                if (event.button.button == SDL_BUTTON_LEFT)
                    director->pointerUp(place(event.button.x, event.button.y));
                break;
            case SDL_KEYUP:
                director->keyReleased(keyOf(event.key.keysym.sym), event.key.keysym.sym);
                break;
            case SDL_WINDOWEVENT:
                if (foreground && (event.window.event == SDL_WINDOWEVENT_RESTORED ||
                                   event.window.event == SDL_WINDOWEVENT_FOCUS_GAINED))
                    director->defer(foreground);
                break;
            default:
                break;
        }
    }
}

Engine::Engine(EngineOptions options) {
    if (running) throw std::logic_error("an engine is running already");
    returnLargeBlocks();
    seen = true;
    running = this;  // what is built below may ask for the parts that stand already
    try {
        parts_ = std::make_unique<Parts>(options);
    } catch (...) {
        running = nullptr;
        throw;
    }
}

Engine::~Engine() {
    parts_->director.reset();  // scenes use everything else until they are gone
    parts_.reset();
    running = nullptr;
}

Engine& Engine::get() {
    if (!running) throw std::logic_error("no engine is running");
    return *running;
}

Files& Engine::files() {
    return parts_->files;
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
    FrameClock clock(Director::TICK);
    Window& window = *parts_->window;
    const auto frequency = static_cast<double>(SDL_GetPerformanceFrequency());
    Uint64 last = SDL_GetPerformanceCounter();
    const double end = parts_->director->time() + seconds;
    while (!parts_->quitting && parts_->director->time() < end) {
        const Uint64 now = SDL_GetPerformanceCounter();
        parts_->readInput();
        step(clock.ticksAfter(static_cast<double>(now - std::exchange(last, now)) / frequency));
        setSeen(!window.hidden());
        if (isSeen()) drawFrame();
        if (!isSeen() || !window.waitsForDisplay()) SDL_Delay(5);
    }
}

bool isSeen() {
    return seen;
}

void setSeen(bool isSeen) {
    seen = isSeen;
}

void Engine::quit() {
    parts_->quitting = true;
}

bool Engine::quitting() const {
    return parts_->quitting;
}

void Engine::step(int ticks) {
    for (int i = 0; i < ticks; ++i) {
        const Scene* before = parts_->director->runningScene().get();
        parts_->director->tick();
        parts_->audio.tick(Director::TICK);
        if (parts_->director->runningScene().get() != before) parts_->pictures.dropUnused();
        parts_->pictures.tick();
    }
}

void Engine::drawFrame() {
    if (!parts_->canvas) return;
    render();
    parts_->window->present();
}

bool Engine::shot(const std::string& pngPath) {
    if (!parts_->canvas) return false;
    render();
    const bool saved = parts_->window->save(pngPath);
    parts_->window->present();
    return saved;
}

void Engine::render() {
    parts_->canvas->begin(parts_->director->screen());
    parts_->director->draw(*parts_->canvas);
    // The night's scenery takes the place of the day's instead of standing beside it.
    const std::size_t bytes = parts_->canvas->bytesToRead();
    parts_->pictures.makeRoom(bytes);
    if (bytes > 0) returnFreeMemory();
    parts_->canvas->end();
}

void Engine::setForegroundHandler(std::function<void()> f) {
    parts_->foreground = std::move(f);
}

}  // namespace engine
