#pragma once

#include <chrono>
#include <cstddef>
#include <cstdint>

#include "engine/graphics/TextureFile.h"

struct SDL_Renderer;
struct SDL_Texture;

namespace engine {

// The graphics card as far as textures need it. Textures share it, so that one which outlives the window does
// not touch a renderer that is gone.
class Device {
  public:
    explicit Device(SDL_Renderer* renderer);

    SDL_Renderer* renderer() const { return renderer_; }
    void close() { renderer_ = nullptr; }

    // Where the card does not support S3TC, or no texture that is so large, it gets plain pixels at half the
    // size, which take no more memory. Returns null if the card refuses those, too.
    SDL_Texture* createTexture(const TextureHeader& header, const TextureBlocks& blocks);
    // For white of any opacity, a byte for each pixel instead of four. Only the last rows are visible at
    // first.
    SDL_Texture* createAlphaTexture(int width, int height, int whiteRows);
    void writePixels(SDL_Texture* texture, int x, int y, int width, int height, const void* pixels);
    void destroy(SDL_Texture* texture);

    // What the driver has cost since the window opened: seconds spent in it, and bytes sent to the card.
    struct DriverCost {
        double seconds = 0;
        std::size_t bytes = 0;
    };
    DriverCost driverCost;
    // Stands around each call into the driver that may take a while.
    class DriverTimer {
      public:
        explicit DriverTimer(Device& device) : device_(device) {}
        ~DriverTimer() {
            device_.driverCost.seconds += std::chrono::duration<double>(Clock::now() - start_).count();
        }
        DriverTimer(const DriverTimer&) = delete;
        DriverTimer& operator=(const DriverTimer&) = delete;

      private:
        using Clock = std::chrono::steady_clock;
        Device& device_;
        Clock::time_point start_ = Clock::now();
    };

  private:
    SDL_Texture* createBlank(int width, int height);
    // Returns whether the card has accepted it.
    bool uploadCompressed(SDL_Texture* texture, const TextureHeader& header, const TextureBlocks& blocks);

    SDL_Renderer* renderer_;
    bool isOpenGl_ = false;
    int maxCompressedSide_ = 0;  // pixels; 0 without S3TC
};

}  // namespace engine
