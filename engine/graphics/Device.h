#pragma once

#include <span>

#include "engine/graphics/Pixels.h"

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

    // The picture, then copies of half its size each, which are shown when it is drawn much smaller than it
    // was made.
    SDL_Texture* createTexture(std::span<const Pixels> copies);
    void write(SDL_Texture* texture, int x, int y, int width, int height, const void* pixels);
    void destroy(SDL_Texture* texture);

  private:
    bool loadCopies(SDL_Texture* texture, std::span<const Pixels> copies);

    SDL_Renderer* renderer_;
    bool openGl_ = false;
};

}  // namespace engine
