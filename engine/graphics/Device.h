#pragma once

#include <cstdint>
#include <string>
#include <vector>

struct SDL_Renderer;
struct SDL_Texture;

namespace engine {

// Premultiplied ARGB pixels.
struct Pixels {
    int width = 0;
    int height = 0;
    std::vector<std::uint32_t> values;
};

// The graphics card as far as textures need it. Textures share it, so that one which outlives the window does
// not touch a renderer that is gone.
class Device {
  public:
    explicit Device(SDL_Renderer* renderer);

    SDL_Renderer* renderer() const { return renderer_; }
    void close() { renderer_ = nullptr; }

    // smallCopies: with mipmaps, for pictures that are drawn much smaller than they were made.
    SDL_Texture* createTexture(const Pixels& pixels, bool smallCopies);
    void write(SDL_Texture* texture, int x, int y, int width, int height, const void* pixels);
    void destroy(SDL_Texture* texture);

  private:
    void addSmallCopies(SDL_Texture* texture);

    SDL_Renderer* renderer_;
    bool openGl_ = false;
};

}  // namespace engine
