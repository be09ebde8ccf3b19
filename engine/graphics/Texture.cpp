#include "engine/graphics/Texture.h"

#include <algorithm>
#include <future>
#include <utility>

#include "engine/base/Log.h"
#include "engine/graphics/Device.h"
#include "engine/graphics/PictureFile.h"

namespace engine {

struct Texture::Reading {
    std::future<std::vector<Pixels>> copies;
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
}

std::size_t Texture::bytes() const {
    return static_cast<std::size_t>(width_ + BORDER_RIGHT) * (height_ + BORDER_BELOW) * 4;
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
        return handle_ = device->createTexture({&blank, 1});
    }
    startReading();
    if (const auto copies = std::exchange(reading_, nullptr)->copies.get(); !copies.empty()) {
        handle_ = device->createTexture(copies);
    } else {
        Log::errorOnce("Picture cannot be read: " + path_);
    }
    tried_ = true;
    return handle_;
}

}  // namespace engine
