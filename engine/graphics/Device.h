#pragma once

#include <chrono>
#include <cstddef>
#include <cstdint>

#include "engine/graphics/TextureFile.h"

struct SDL_Renderer;
struct SDL_Texture;

namespace engine {

// The functions of the graphics card that textures need. Textures share it, so that a texture that outlives
// the window doesn't use a destroyed renderer.
class Device {
  public:
    explicit Device(SDL_Renderer* renderer);

    SDL_Renderer* renderer() const { return renderer_; }
    void close() { renderer_ = nullptr; }

    // Creates a texture. If the card doesn't support S3TC or textures of this size, the texture has plain
    // pixels at half the size, as these take more memory. Returns null if the card refuses the texture.
    SDL_Texture* createTexture(const TextureHeader& header, const TextureBlocks& blocks);
    // Creates a texture for white of any opacity, with one byte per pixel if possible. At first only the last
    // `whiteRows` rows are visible.
    SDL_Texture* createAlphaTexture(int width, int height, int whiteRows);
    void writePixels(SDL_Texture* texture, int x, int y, int width, int height, const void* pixels);
    void destroy(SDL_Texture* texture);

    // Cost of the graphics driver since the window opened: seconds measured by DriverTimer, and bytes of
    // uploaded textures.
    struct DriverCost {
        double seconds = 0;
        std::size_t bytes = 0;
    };
    DriverCost driverCost;
    // Adds its own lifetime to `driverCost`. Used around driver calls that may take long.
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
    // Returns whether the card has accepted the texture.
    bool uploadCompressed(SDL_Texture* texture, const TextureHeader& header, const TextureBlocks& blocks);

    SDL_Renderer* renderer_;
    bool isOpenGl_ = false;
    int maxCompressedSide_ = 0;  // pixels; 0 without S3TC
};

}  // namespace engine
