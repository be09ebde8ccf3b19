#pragma once

#include <chrono>
#include <memory>
#include <string>

#include "engine/base/Geometry.h"

struct SDL_Renderer;
struct SDL_Window;

namespace engine {

// The window on the desktop, or an invisible one. Throws std::runtime_error if none can be opened.
class Window {
  public:
    // hertz: refresh rate that an invisible window simulates; 0 = none.
    Window(Size size, bool headless, int hertz = 0);
    ~Window();
    Window(const Window&) = delete;
    Window& operator=(const Window&) = delete;

    SDL_Renderer* renderer() const { return renderer_.get(); }
    Size size() const;            // in points, as mouse coordinates, not in pixels
    bool isHidden() const;        // or minimised; false in headless runs
    void setScreenOn(bool isOn);  // false: the desktop may turn the screen off
    bool hasVsync() const;        // whether present() waits for the display
    void present();
    bool saveScreenshot(const std::string& pngPath) const;  // saves what was drawn since the last present()

  private:
    struct SdlDeleter {
        void operator()(SDL_Window* window) const;
        void operator()(SDL_Renderer* renderer) const;
    };
    std::unique_ptr<SDL_Window, SdlDeleter> window_;
    std::unique_ptr<SDL_Renderer, SdlDeleter> renderer_;
    void (*glFinish_)() = nullptr;
    const bool headless_;
    const std::chrono::nanoseconds frameInterval_;  // of the simulated display; 0 = none
    std::chrono::steady_clock::time_point lastFrame_;
};

}  // namespace engine
