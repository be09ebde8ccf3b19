#pragma once

#include <memory>
#include <string>

#include "engine/base/Geometry.h"

struct SDL_Texture;

namespace engine {

// A picture file. The size is known at once; pixels are read when it is first drawn.
class Texture {
  public:
    Texture(std::string path, int width, int height);
    ~Texture();
    Texture(const Texture&) = delete;
    Texture& operator=(const Texture&) = delete;

    const std::string& path() const { return path_; }
    int width() const { return width_; }  // pixels
    int height() const { return height_; }
    SDL_Texture* handle();  // null when the file cannot be read

  private:
    std::string path_;
    int width_;
    int height_;
    SDL_Texture* handle_ = nullptr;
    bool tried_ = false;
};

// Part of a texture: the trimmed pixels and where they lie in the untrimmed picture.
struct Frame {
    std::shared_ptr<Texture> texture;
    Rect pixels;   // on the page, y down from its upper left
    Size size;     // whole picture, in points
    Rect trimmed;  // the drawn part in points, from the lower left of the whole picture
};

}  // namespace engine
