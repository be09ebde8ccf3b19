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
    Size size() const;             // as the mouse counts, not in pixels
    bool hidden() const;           // minimised, or taken off the screen
    void keepLit(bool isKept);     // or the desktop may turn the screen dark
    bool waitsForDisplay() const;  // present() returns at the display's own pace
    void present();
    bool save(const std::string& pngPath) const;  // what was drawn since the last present()

  private:
    struct Close {
        void operator()(SDL_Window* window) const;
        void operator()(SDL_Renderer* renderer) const;
    };
    std::unique_ptr<SDL_Window, Close> window_;
    std::unique_ptr<SDL_Renderer, Close> renderer_;
    void (*finish_)() = nullptr;
    const bool headless_;
    const std::chrono::nanoseconds period_;  // 0: nothing holds an unseen one back
    std::chrono::steady_clock::time_point lastFrame_;
};

}  // namespace engine
