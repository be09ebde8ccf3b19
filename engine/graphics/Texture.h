#pragma once

#include <cstddef>
#include <future>
#include <memory>
#include <optional>
#include <string>

#include "engine/base/Geometry.h"
#include "engine/graphics/Device.h"
#include "engine/graphics/TextureFile.h"

namespace engine {

// Texture pixels for one design point, as on high-density displays. Soft pictures have fewer, some bitmap
// fonts more.
inline constexpr float PIXELS_PER_POINT = 2;

class WorkerThread;

// A texture on the graphics card, with its border. `TextureCache` loads and evicts those of pictures;
// `Batcher` loads those that are drawn earlier.
class Texture {
  public:
    // Takes a file whose header has been read. The pixels are loaded later.
    Texture(std::string file, TextureHeader header);
    // Creates a texture for letters or plain colours. writePixels() fills it with white of any opacity.
    Texture(int width, int height) : Texture("", {{width, height}, true, {}}) {}
    ~Texture();
    Texture(const Texture&) = delete;
    Texture& operator=(const Texture&) = delete;

    const std::string& file() const { return file_; }
    int width() const { return header_.size.width; }  // pixels
    int height() const { return header_.size.height; }
    bool isLoaded() const { return handle_ != nullptr; }
    bool hasFailed() const { return hasFailed_; }  // cannot be read, or the graphics card refuses it
    std::size_t gpuBytes() const { return header_.bytes(); }
    bool isOpaque(const Box& coordinates) const;

    // Asks `TextureCache` to load the texture, as it will be drawn within seconds.
    void request();
    bool isRequested() const { return isRequested_; }  // requested, but not loaded yet

    void startReading(WorkerThread& reader);
    bool isReading() const { return blocks_.valid(); }
    bool isReadyToUpload() const;
    void upload(const std::shared_ptr<Device>& device);  // needs isReadyToUpload()
    // Loads the texture at once, unless it is loaded.
    void load(const std::shared_ptr<Device>& device);
    void unload();

    // Returns the time since the texture was last drawn or requested.
    double secondsUnused() const { return secondsUnused_; }
    void markUsed() { secondsUnused_ = 0; }
    void age(double seconds) { secondsUnused_ += seconds; }

    // Returns null while the texture is not loaded.
    SDL_Texture* handle() const { return handle_; }
    // Replaces pixels. They are premultiplied ARGB, without gaps between the rows.
    void writePixels(const std::shared_ptr<Device>& device, int x, int y, int width, int height,
                     const void* pixels);

    Point toTextureCoordinates(float x, float y) const { return {x * texelSize_.x, y * texelSize_.y}; }
    Point whitePixel() const { return {texelSize_.x, 1 - 2 * texelSize_.y}; }

  private:
    using Blocks = std::optional<TextureBlocks>;
    void create(const std::shared_ptr<Device>& device, const Blocks& blocks);

    std::string file_;
    TextureHeader header_;
    Point texelSize_;
    std::shared_ptr<Device> device_;  // device that holds the pixels
    SDL_Texture* handle_ = nullptr;
    std::future<Blocks> blocks_;  // result of startReading()
    bool isRequested_ = false;
    bool hasFailed_ = false;
    double secondsUnused_ = 0;
};

// Part of a texture: the trimmed pixels and where they lie in the untrimmed picture.
struct SpriteFrame {
    std::shared_ptr<Texture> texture;
    Rect pixels;   // on the texture, y down from its upper left
    Size size;     // whole picture, in points
    Rect trimmed;  // the drawn part in points, from the lower left of the whole picture
};

}  // namespace engine
