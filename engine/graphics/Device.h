#pragma once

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

    SDL_Texture* createTexture(const Pixels& picture);
    // Copies of half and a quarter of its size, which are shown where it is drawn much smaller than it was
    // made.
    void addSmallCopies(SDL_Texture* texture);
    // For one that has nothing but white of some opacity: a byte for each pixel instead of four.
    SDL_Texture* createWhiteTexture(const Pixels& picture);
    void write(SDL_Texture* texture, int x, int y, int width, int height, const void* pixels);
    void destroy(SDL_Texture* texture);

  private:
    SDL_Renderer* renderer_;
    bool openGl_ = false;
};

}  // namespace engine
