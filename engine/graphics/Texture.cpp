#include "engine/graphics/Texture.h"

#include <algorithm>
#include <future>
#include <utility>

#include "engine/base/Log.h"
#include "engine/graphics/Device.h"
#include "engine/graphics/PictureFile.h"

namespace engine {

struct Texture::Reading {
    std::future<Pixels> picture;
};

Texture::Texture(std::string path, int width, int height)
    : path_(std::move(path)),
      width_(width),
      height_(height),
      share_{1 / static_cast<float>(width + BORDER_RIGHT), 1 / static_cast<float>(height + BORDER_BELOW)} {}

Texture::~Texture() {
    unload();
}

void Texture::unload() {
    if (device_) device_->destroy(handle_);
    handle_ = nullptr;
    tried_ = false;
    hasSmallCopies_ = false;
}

std::size_t Texture::plainBytes() const {
    return static_cast<std::size_t>(width_ + BORDER_RIGHT) * (height_ + BORDER_BELOW) * 4;
}

std::size_t Texture::bytes() const {
    return plainBytes() + (hasSmallCopies_ ? bytesOfSmallCopies() : 0);
}

// Small pictures are never shrunk far, nor are those that fill the screen; letters are made in their size.
bool Texture::lacksSmallCopies() const {
    constexpr int SMALL = 64;
    constexpr int SCREEN = 1400;
    const auto [least, most] = std::minmax(width_, height_);
    if (hasSmallCopies_ || path_.empty() || broken()) return false;
    return least > SMALL && (least < SCREEN || most < 2 * SCREEN);
}

void Texture::addSmallCopies() {
    if (!handle_) return;
    device_->addSmallCopies(handle_);
    hasSmallCopies_ = true;
}

void Texture::write(const std::shared_ptr<Device>& device, int x, int y, int width, int height,
                    const void* pixels) {
    if (auto* texture = handle(device)) device->write(texture, x, y, width, height, pixels);
}

void Texture::startReading() {
    if (handle_ || tried_ || reading_ || path_.empty()) return;
    reading_ = std::make_unique<Reading>(
        Reading{std::async(std::launch::async, readPicture, path_, PixelSize{width_, height_})});
}

SDL_Texture* Texture::load(const std::shared_ptr<Device>& device) {
    device_ = device;
    if (path_.empty()) {
        Pixels blank(width_ + BORDER_RIGHT, height_ + BORDER_BELOW);
        std::fill_n(blank.row(0), blank.count(), 0U);
        drawBorder(blank, {width_, height_});
        return handle_ = device->createWhiteTexture(blank);
    }
    startReading();
    if (const Pixels picture = std::exchange(reading_, nullptr)->picture.get(); !picture.empty()) {
        handle_ = device->createTexture(picture);
    } else {
        Log::errorOnce("Picture cannot be read: " + path_);
    }
    tried_ = true;
    return handle_;
}

}  // namespace engine
