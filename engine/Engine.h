#pragma once

#include <cstdint>
#include <functional>
#include <limits>
#include <memory>
#include <string>
#include <vector>

#include "base/Random.h"
#include "engine/FrameTimes.h"
#include "engine/audio/Audio.h"
#include "engine/files/Files.h"
#include "engine/files/KeyValueStore.h"
#include "engine/graphics/Canvas.h"
#include "engine/graphics/DataCache.h"
#include "engine/graphics/Pictures.h"
#include "engine/graphics/TextureCache.h"
#include "engine/scene/Director.h"

namespace engine {

using base::Random;

class Fonts;

struct EngineOptions {
    Size window{960, 640};
    bool headless = false;    // no visible window, no sound, time only by step()
    bool realTime = false;    // headless, but with sound and at the pace of its files, as in a window
    int hertz = 60;           // of the display that a live one has
    int pageDelayTicks = 0;   // ticks by which pages come late, as from a slow disk: for soaks
    bool hasRenderer = true;  // false: no renderer at all, for tests of logic
    std::vector<std::string> searchRoots;
    std::string storeFile;  // key-value store; "" = memory only
    std::uint64_t seed = 1;
};

// The services of the running program. One engine lives at a time; get() finds it.
class Engine {
  public:
    explicit Engine(EngineOptions options);
    ~Engine();
    static Engine& get();

    Files& files();
    TextureCache& textures();
    Pictures& pictures();
    Fonts& fonts();
    DataCache& dataCache();  // files that were read into structures: skeletons, picture fonts, particles
    Audio& audio();
    Random& random();
    KeyValueStore& store();
    Director& director();
    Canvas* canvas();  // null without drawing

    // The window's loop. Ends when the window is closed or quit() is called, or after some seconds.
    void runLoop(double seconds = std::numeric_limits<double>::infinity());
    // There is something to watch without a touch: the screen stays lit for another minute.
    void keepScreenOn();
    void quit();
    bool isQuitting() const;
    // How it went since this was last asked.
    FrameTimes takeFrameTimes();
    // One pass of it. Returns whether a frame was shown.
    bool runFrame(int ticks, double length = Director::TICK);
    // Headless time: n ticks at once.
    void step(int ticks = 1, double length = Director::TICK);
    void drawFrame();
    bool saveScreenshot(const std::string& pngPath);  // draws and saves what a player would see
    // Called when the window is restored or gains focus again.
    void setForegroundHandler(std::function<void()> f);

  private:
    struct Parts;
    void render();
    void present();
    std::unique_ptr<Parts> parts_;
};

inline Size screenSize() {
    return Engine::get().director().screen();
}

}  // namespace engine
