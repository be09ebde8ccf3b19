#include "engine/Window.h"

#include <SDL.h>
#include <png.h>

#include <algorithm>
#include <array>
#include <filesystem>
#include <stdexcept>
#include <string_view>
#include <thread>
#include <vector>

#include "engine/base/Log.h"

namespace engine {
using namespace std::chrono_literals;
namespace {
constexpr const char* NAME = "Slots";

void startVideo(bool headless) {
    if (headless) {
        // Overrides the environment. Without an event loop SDL must not catch Ctrl-C.
        SDL_SetHintWithPriority(SDL_HINT_VIDEODRIVER, "offscreen", SDL_HINT_OVERRIDE);
        SDL_SetHint(SDL_HINT_NO_SIGNAL_HANDLERS, "1");
    }
    SDL_SetHint(SDL_HINT_APP_NAME, NAME);  // shown by the desktop as the program that keeps the screen on
    SDL_SetHint(SDL_HINT_RENDER_DRIVER, "opengl");  // as only this driver takes our compressed textures
    SDL_SetHint(SDL_HINT_VIDEO_ALLOW_SCREENSAVER, "1");
    SDL_SetHint(SDL_HINT_VIDEO_X11_NET_WM_BYPASS_COMPOSITOR, "0");  // keeps the desktop's effects on
    SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1");
    SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");  // as Engine reads touch events itself
    if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0) {
        throw std::runtime_error(std::string("cannot initialize video output: ") + SDL_GetError());
    }
    // Refuses the drivers to which SDL falls back if there is no desktop, as the player would see no window.
    constexpr std::array<std::string_view, 3> WINDOWLESS_DRIVERS{"KMSDRM", "offscreen", "dummy"};
    if (!headless && std::ranges::count(WINDOWLESS_DRIVERS, SDL_GetCurrentVideoDriver()) > 0) {
        throw std::runtime_error("no display found: start the game in a desktop session, or add --headless");
    }
}
}  // namespace

void Window::SdlDeleter::operator()(SDL_Window* window) const {
    SDL_DestroyWindow(window);
}

void Window::SdlDeleter::operator()(SDL_Renderer* renderer) const {
    SDL_DestroyRenderer(renderer);
}

Window::Window(Size size, bool headless, int hertz)
    : headless_(headless), frameInterval_(hertz > 0 ? std::chrono::nanoseconds(1s) / hertz : 0ns) {
    startVideo(headless);
    const Uint32 windowFlags = headless ? SDL_WINDOW_HIDDEN : SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI;
    window_.reset(SDL_CreateWindow(NAME, SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED,
                                   static_cast<int>(size.width), static_cast<int>(size.height),
                                   windowFlags | SDL_WINDOW_OPENGL));
    if (window_) {
        const Uint32 vsyncFlag = headless ? 0 : SDL_RENDERER_PRESENTVSYNC;
        renderer_.reset(SDL_CreateRenderer(window_.get(), -1, SDL_RENDERER_ACCELERATED | vsyncFlag));
    }
    if (!renderer_) throw std::runtime_error(std::string("cannot open a window: ") + SDL_GetError());
    // Waits for the graphics card after each frame of an invisible window. Otherwise a software driver queues
    // dozens of frames, which costs a lot of memory.
    if (headless) glFinish_ = reinterpret_cast<void (*)()>(SDL_GL_GetProcAddress("glFinish"));
    SDL_PumpEvents();  // updates the size, which the desktop may have changed
}

Window::~Window() {
    renderer_.reset();
    window_.reset();
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
}

Size Window::size() const {
    int width = 0;
    int height = 0;
    SDL_GetWindowSize(window_.get(), &width, &height);
    return {static_cast<float>(width), static_cast<float>(height)};
}

bool Window::isHidden() const {
    return !headless_ &&
           (SDL_GetWindowFlags(window_.get()) & (SDL_WINDOW_HIDDEN | SDL_WINDOW_MINIMIZED)) != 0;
}

void Window::setScreenOn(bool isOn) {
    isOn ? SDL_DisableScreenSaver() : SDL_EnableScreenSaver();
}

bool Window::hasVsync() const {
    if (frameInterval_ > 0ns) return true;
    SDL_RendererInfo info;
    return SDL_GetRendererInfo(renderer_.get(), &info) == 0 && (info.flags & SDL_RENDERER_PRESENTVSYNC) != 0;
}

void Window::present() {
    SDL_RenderPresent(renderer_.get());
    if (glFinish_) glFinish_();
    if (frameInterval_ == 0ns) return;
    std::this_thread::sleep_until(lastFrame_ + frameInterval_);
    lastFrame_ = std::max(lastFrame_ + frameInterval_, std::chrono::steady_clock::now() - frameInterval_);
}

bool Window::saveScreenshot(const std::string& pngPath) const {
    int width = 0;
    int height = 0;
    SDL_GetRendererOutputSize(renderer_.get(), &width, &height);
    std::vector<std::uint8_t> pixels(3UL * width * height);
    png_image picture{};
    picture.version = PNG_IMAGE_VERSION;
    picture.width = width;
    picture.height = height;
    picture.format = PNG_FORMAT_RGB;
    std::error_code ignored;
    const auto folder = std::filesystem::path(pngPath).parent_path();
    if (!folder.empty()) std::filesystem::create_directories(folder, ignored);
    if (SDL_RenderReadPixels(renderer_.get(), nullptr, SDL_PIXELFORMAT_RGB24, pixels.data(), 3 * width) !=
        0) {
        Log::error("cannot take a screenshot: " + std::string(SDL_GetError()));
        return false;
    }
    if (png_image_write_to_file(&picture, pngPath.c_str(), 0, pixels.data(), 0, nullptr) != 0) return true;
    Log::error("cannot save screenshot " + pngPath + ": " + picture.message);
    return false;
}

}  // namespace engine
