#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/base/Geometry.h"
#include "engine/graphics/Device.h"

namespace engine {

// Picture pixels for one design point: all art is made for sharp displays.
inline constexpr float PICTURE_DENSITY = 2;

// A picture on the graphics card. Below and right of it lies a border: copies of the edge, so that shrinking
// draws no neighbour in, and a white strip that lets plain colours be drawn without changing the texture.
class Texture {
  public:
    static constexpr int BORDER_RIGHT = 4;
    static constexpr int BORDER_EDGE = 8;
    static constexpr int BORDER_BELOW = BORDER_EDGE + 4;

    // A file. The size is known at once; pixels are read when it is first drawn.
    Texture(std::string path, int width, int height);
    // Empty, to be filled by write() with white of any opacity: letters.
    Texture(int width, int height) : Texture("", width, height) {}
    ~Texture();
    Texture(const Texture&) = delete;
    Texture& operator=(const Texture&) = delete;

    const std::string& path() const { return path_; }
    int width() const { return width_; }  // pixels
    int height() const { return height_; }
    bool loaded() const { return handle_ != nullptr; }
    std::size_t bytes() const;  // with its small copies, if it has them

    // Small copies cost a third more, so only a picture that is drawn small gets them.
    bool lacksSmallCopies() const;
    std::size_t bytesOfSmallCopies() const { return plainBytes() / 3; }
    void addSmallCopies();

    // Ticks since it was last drawn.
    long rest() const { return rest_; }
    void tick() { ++rest_; }
    void wake() { rest_ = 0; }

    // Begins to read the file beside other work; handle() waits for the end of it.
    void startReading();
    void unload();  // until it is drawn again; for files only
    bool broken() const { return tried_ && !handle_; }
    // Null when the file cannot be read.
    SDL_Texture* handle(const std::shared_ptr<Device>& device) {
        return handle_ || tried_ ? handle_ : load(device);
    }
    // Premultiplied ARGB pixels, without gaps between the rows.
    void write(const std::shared_ptr<Device>& device, int x, int y, int width, int height,
               const void* pixels);

    // Pixels to texture coordinates.
    Point coordinates(float x, float y) const { return {x * share_.x, y * share_.y}; }
    Point white() const { return coordinates(1, static_cast<float>(height_ + BORDER_BELOW - 2)); }

  private:
    struct Reading;
    std::size_t plainBytes() const;
    SDL_Texture* load(const std::shared_ptr<Device>& device);

    std::string path_;
    int width_;
    int height_;
    Point share_;                     // of one pixel in the whole texture
    std::shared_ptr<Device> device_;  // the one that holds the pixels
    SDL_Texture* handle_ = nullptr;
    std::unique_ptr<Reading> reading_;
    bool tried_ = false;
    bool hasSmallCopies_ = false;
    long rest_ = 0;
};

// Part of a texture: the trimmed pixels and where they lie in the untrimmed picture.
struct Frame {
    std::shared_ptr<Texture> texture;
    Rect pixels;   // on the page, y down from its upper left
    Size size;     // whole picture, in points
    Rect trimmed;  // the drawn part in points, from the lower left of the whole picture
};

}  // namespace engine
