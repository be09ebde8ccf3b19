#pragma once

#include <memory>
#include <string>

#include "engine/base/Geometry.h"
#include "engine/graphics/Device.h"

namespace engine {

// Picture pixels for one design point: all art is made for sharp displays.
inline constexpr float PICTURE_DENSITY = 2;

class Workers;

// When the pixels of a picture are wanted; the more urgent later.
enum class Need {
    None,
    Soon,    // a node has it, and may show it at any time
    Coming,  // it will be shown within seconds
    Now,     // the frame being drawn lacks it, or a page that is to come
};

// A picture on the graphics card. Below and right of it lies a border: copies of the edge, so that shrinking
// draws no neighbour in, and a white strip that lets plain colours be drawn without changing the texture.
//
// Its file is read and decoded beside the game, and sent to the card in pieces, a few each frame: whoever
// draws never waits for it. `Pictures` sees to that; all others only say that they want it.
class Texture {
  public:
    static constexpr int BORDER_RIGHT = 4;
    static constexpr int BORDER_EDGE = 8;
    static constexpr int BORDER_BELOW = BORDER_EDGE + 4;

    // A file. The size is known at once.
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
    bool broken() const { return broken_; }  // the file cannot be read: nothing is drawn
    std::size_t bytes() const;               // with its small copies, if it has them

    // Small copies cost a third more, so only a picture that is drawn small gets them.
    bool lacksSmallCopies() const;
    void addSmallCopies();

    // Ticks since it was last drawn, or wanted.
    long rest() const { return rest_; }
    void tick() { ++rest_; }
    void wake() { rest_ = 0; }
    bool expected() const { return rest_ < 0; }  // said to be coming, and not drawn yet

    void want(Need need);
    Need need() const { return need_; }  // none any more once it is loaded

    // The way of the pixels: read by a worker, then sent until all of them are there.
    void startReading(Workers& workers);
    bool isUnderWay() const { return reading_ != nullptr; }
    bool isRead() const;
    void waitUntilRead() const;
    // Sends about so many bytes at most. Returns how many it was.
    std::size_t send(const std::shared_ptr<Device>& device, std::size_t most);
    void unload();  // until it is wanted again; for files only

    // Null while the pixels are not there.
    SDL_Texture* handle() const { return handle_; }
    // Premultiplied ARGB pixels, without gaps between the rows.
    void write(const std::shared_ptr<Device>& device, int x, int y, int width, int height,
               const void* pixels);
    // Makes an empty one, if this is one and has not been made yet.
    void make(const std::shared_ptr<Device>& device);

    // Pixels to texture coordinates.
    Point coordinates(float x, float y) const { return {x * share_.x, y * share_.y}; }
    Point white() const { return coordinates(1, static_cast<float>(height_ + BORDER_BELOW - 2)); }

  private:
    struct Reading;
    std::size_t plainBytes() const;
    void arrive(SDL_Texture* texture);

    std::string path_;
    int width_;
    int height_;
    Point share_;                     // of one pixel in the whole texture
    std::shared_ptr<Device> device_;  // the one that holds the pixels
    SDL_Texture* handle_ = nullptr;
    std::unique_ptr<Reading> reading_;
    Need need_ = Need::None;
    bool broken_ = false;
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
