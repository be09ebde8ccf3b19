#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/base/Geometry.h"
#include "engine/graphics/Device.h"

namespace engine {

// Picture pixels for one design point: all art is made for sharp displays.
inline constexpr float PICTURE_DENSITY = 2;

class Workers;

// When the pixels of a picture are wanted; the more urgent later.
enum class Need {
    None,
    Soon,    // it may be shown at any time
    Coming,  // it will be shown within seconds
    Now,     // the frame being drawn lacks it, or a page that is to come
};

// A picture on the graphics card, with its border.
//
// Its file is read, decoded and packed beside the game: whoever draws never waits for it. `Pictures` sees to
// that; all others only say that they want it.
class Texture {
  public:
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
    bool broken() const { return broken_; }       // cannot be read, or shown: nothing is drawn
    std::size_t bytes() const { return bytes_; }  // on the card
    std::size_t readingBytes() const;  // that its file takes until it is packed; none once that was done
    std::size_t zippedBytes() const { return zipped_ ? zipped_->bytes() : 0; }
    void dropZipped() { zipped_.reset(); }
    // Whether nothing shines through there. Nobody knows before it has been read.
    bool isOpaque(const Box& coordinates) const;
    // The empty middle of a frame, in coordinates.
    const Box& opening() const { return opening_; }

    // Seconds since it was last drawn, or wanted.
    double rest() const { return rest_; }
    void tick(double dt);
    void wake() { rest_ = 0; }
    bool expected() const { return rest_ < 0; }  // said to be coming, and not drawn yet

    void want(Need need);
    Need need() const { return need_; }  // none any more once it is loaded

    // The way of the pixels: read by a worker, in the form that the device takes, then sent, or else kept
    // zipped.
    void startReading(Workers& workers, const Device& device, bool isSent);
    bool isUnderWay() const { return reading_ != nullptr; }
    bool waitsFor(const Workers& workers) const;  // they have other things to do first
    bool isRead() const;
    void waitUntilRead() const;
    std::size_t send(const std::shared_ptr<Device>& device);  // returns the bytes
    void unload();                                            // until it is wanted again; for files only

    // Null while the pixels are not there.
    SDL_Texture* handle() const { return handle_; }
    // Premultiplied ARGB pixels, without gaps between the rows.
    void write(const std::shared_ptr<Device>& device, int x, int y, int width, int height,
               const void* pixels);
    // Makes an empty one, if this is one and has not been made yet.
    void make(const std::shared_ptr<Device>& device);

    // Pixels to texture coordinates.
    Point coordinates(float x, float y) const { return {x * share_.x, y * share_.y}; }
    Point white() const { return {share_.x, 1 - 2 * share_.y}; }

  private:
    struct Reading;
    bool isLarge() const;
    bool isShrunk() const;

    std::string path_;
    int width_;
    int height_;
    Point share_;  // of one pixel in the whole texture
    std::size_t bytes_;
    std::shared_ptr<Device> device_;  // the one that holds the pixels
    SDL_Texture* handle_ = nullptr;
    std::shared_ptr<Reading> reading_;
    std::shared_ptr<const ZippedPicture> zipped_;
    Need need_ = Need::None;
    std::vector<Box> covers_;  // see PackedPicture
    Box opening_;
    bool broken_ = false;
    double rest_ = 0;
};

// Part of a texture: the trimmed pixels and where they lie in the untrimmed picture.
struct Frame {
    std::shared_ptr<Texture> texture;
    Rect pixels;   // on the page, y down from its upper left
    Size size;     // whole picture, in points
    Rect trimmed;  // the drawn part in points, from the lower left of the whole picture
};

}  // namespace engine
