#pragma once

#include <chrono>
#include <memory>
#include <string>

#include "engine/base/Geometry.h"

struct SDL_Renderer;
struct SDL_Window;

namespace engine {

// The window on the desktop, or one that nobody sees. Throws std::runtime_error when there is none to be had.
class Window {
  public:
    // hertz: an unseen one has such a display too, unless it is 0.
    Window(Size size, bool headless, int hertz = 0);
    ~Window();
    Window(const Window&) = delete;
    Window& operator=(const Window&) = delete;

    SDL_Renderer* renderer() const { return renderer_.get(); }
    Size size() const;            // as the mouse counts, not in pixels
    bool isHidden() const;        // minimised, or taken off the screen
    void setScreenOn(bool isOn);  // or the desktop may turn the screen dark
    bool hasVsync() const;        // present() returns at the display's own pace
    void present();
    bool saveScreenshot(const std::string& pngPath) const;  // what was drawn since the last present()

  private:
    struct SdlDeleter {
        void operator()(SDL_Window* window) const;
        void operator()(SDL_Renderer* renderer) const;
    };
    std::unique_ptr<SDL_Window, SdlDeleter> window_;
    std::unique_ptr<SDL_Renderer, SdlDeleter> renderer_;
    void (*glFinish_)() = nullptr;
    const bool headless_;
    const std::chrono::nanoseconds frameInterval_;  // 0: nothing holds an unseen one back
    std::chrono::steady_clock::time_point lastFrame_;
};

}  // namespace engine
