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
    bool realTime = false;    // headless, but with sound and loading in the background, as in a window
    int hertz = 60;           // refresh rate that the headless window simulates in real time
    int pageDelayTicks = 0;   // delays pages, as a slow disk would, for tests
    bool hasRenderer = true;  // false: nothing is drawn
    std::vector<std::string> searchRoots;
    std::string storeFile;  // key-value store; "" = in memory only
    std::uint64_t seed = 1;
};

// The services of the running program. Only one engine exists at a time; get() returns it.
class Engine {
  public:
    explicit Engine(EngineOptions options);
    ~Engine();
    static Engine& get();

    Files& files();
    TextureCache& textures();
    Pictures& pictures();
    Fonts& fonts();
    DataCache& dataCache();  // parsed files, like skeletons and bitmap fonts
    Audio& audio();
    Random& random();
    KeyValueStore& store();
    Director& director();
    Canvas* canvas();  // null without a renderer

    // Runs the window's loop until the window is closed, quit() is called or the time is over.
    void runLoop(double seconds = std::numeric_limits<double>::infinity());
    // Keeps the screen on for another minute, for players who watch without touching it.
    void keepScreenOn();
    void quit();
    bool isQuitting() const;
    // Returns the frame times since the last call.
    FrameTimes takeFrameTimes();
    // Runs so many ticks of `length` seconds and draws a frame. Returns whether it was shown.
    bool runFrame(int ticks, double length = Director::TICK);
    // Runs the ticks at once and draws nothing.
    void step(int ticks = 1, double length = Director::TICK);
    void drawFrame();
    bool saveScreenshot(const std::string& pngPath);  // draws a frame first
    // Sets the function that is called when the window is restored or gains focus.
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
