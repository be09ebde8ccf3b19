#pragma once

#include <algorithm>
#include <chrono>
#include <cstddef>

#include "engine/graphics/PackedPicture.h"
#include "engine/graphics/PictureFile.h"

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

    // Whether it takes such a picture packed. Phones unpack none, and old cards none that is so large.
    bool unpacks(PixelSize size) const { return std::max(size.width, size.height) <= largestPacked_; }
    SDL_Texture* createTexture(const PackedPicture& picture);
    // For white of any opacity, a byte for each pixel instead of four. Nothing is to be seen yet but the last
    // rows.
    SDL_Texture* createWhiteTexture(int width, int height, int whiteRows);
    void write(SDL_Texture* texture, int x, int y, int width, int height, const void* pixels);
    void destroy(SDL_Texture* texture);

    // What the driver has cost since the window opened: seconds spent in it, and bytes sent to the card.
    struct Toll {
        double seconds = 0;
        std::size_t bytes = 0;
    };
    Toll toll;
    // Stands around each call into the driver that may take a while.
    class Visit {
      public:
        explicit Visit(Device& device) : device_(device) {}
        ~Visit() { device_.toll.seconds += std::chrono::duration<double>(Clock::now() - start_).count(); }
        Visit(const Visit&) = delete;
        Visit& operator=(const Visit&) = delete;

      private:
        using Clock = std::chrono::steady_clock;
        Device& device_;
        Clock::time_point start_ = Clock::now();
    };

  private:
    SDL_Texture* createBlank(int width, int height);
    bool load(SDL_Texture* texture, const PackedPicture& picture);  // says whether the card has taken it

    SDL_Renderer* renderer_;
    bool openGl_ = false;
    int largestPacked_ = 0;  // pixels to a side
};

}  // namespace engine
