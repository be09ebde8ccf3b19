#include "engine/graphics/Texture.h"

#include <algorithm>
#include <future>
#include <utility>

#include "engine/base/Log.h"
#include "engine/base/Workers.h"
#include "engine/graphics/Device.h"
#include "engine/graphics/PictureFile.h"

namespace engine {

// Pixels between their file and the graphics card.
struct Texture::Reading {
    std::future<Pixels> answer;
    Pixels pixels;
    SDL_Texture* texture = nullptr;
    int sentRows = 0;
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
    if (device_) {
        device_->destroy(handle_);
        if (reading_) device_->destroy(reading_->texture);
    }
    handle_ = nullptr;
    reading_.reset();
    need_ = Need::None;
    broken_ = false;
    hasSmallCopies_ = false;
}

std::size_t Texture::plainBytes() const {
    return static_cast<std::size_t>(width_ + BORDER_RIGHT) * (height_ + BORDER_BELOW) * 4;
}

std::size_t Texture::bytes() const {
    return plainBytes() + (hasSmallCopies_ ? plainBytes() / 3 : 0);
}

// Small pictures are never shrunk far, nor are those that fill the screen; letters are made in their size.
bool Texture::lacksSmallCopies() const {
    constexpr int SMALL = 64;
    constexpr int SCREEN = 1400;
    const auto [least, most] = std::minmax(width_, height_);
    if (hasSmallCopies_ || path_.empty() || !handle_) return false;
    return least > SMALL && (least < SCREEN || most < 2 * SCREEN);
}

void Texture::addSmallCopies() {
    device_->addSmallCopies(handle_);
    hasSmallCopies_ = true;
}

void Texture::want(Need need) {
    constexpr long A_WHILE = 900;  // ticks for which what is coming is kept, though nobody has seen it yet
    if (need == Need::Coming) rest_ = -A_WHILE;
    if (handle_ || broken_ || path_.empty()) return;
    need_ = std::max(need_, need);
}

void Texture::startReading(Workers& workers) {
    reading_ = std::make_unique<Reading>();
    reading_->answer =
        workers.ask([path = path_, size = PixelSize{width_, height_}] { return readPicture(path, size); });
}

bool Texture::isRead() const {
    return reading_ && (!reading_->pixels.empty() || hasAnswer(reading_->answer));
}

void Texture::waitUntilRead() const {
    if (reading_ && reading_->answer.valid()) reading_->answer.wait();
}

std::size_t Texture::send(const std::shared_ptr<Device>& device, std::size_t most) {
    device_ = device;
    Reading& reading = *reading_;
    const Pixels& pixels = reading.pixels;
    if (reading.answer.valid()) {
        reading.pixels = reading.answer.get();
        if (!pixels.empty()) reading.texture = device->createTexture(pixels.width(), pixels.height());
    }
    if (!reading.texture) {
        Log::errorOnce("Picture cannot be read: " + path_);
        broken_ = true;
        arrive(nullptr);
        return 0;
    }
    const std::size_t row = static_cast<std::size_t>(pixels.width()) * 4;
    const int left = pixels.height() - reading.sentRows;
    const int rows = static_cast<int>(std::clamp<std::size_t>(most / row, 1, static_cast<std::size_t>(left)));
    device->write(reading.texture, 0, reading.sentRows, pixels.width(), rows, pixels.row(reading.sentRows));
    reading.sentRows += rows;
    if (rows == left) arrive(reading.texture);
    return row * static_cast<std::size_t>(rows);
}

void Texture::arrive(SDL_Texture* texture) {
    handle_ = texture;
    need_ = Need::None;
    reading_.reset();
}

void Texture::write(const std::shared_ptr<Device>& device, int x, int y, int width, int height,
                    const void* pixels) {
    make(device);
    if (handle_) device->write(handle_, x, y, width, height, pixels);
}

void Texture::make(const std::shared_ptr<Device>& device) {
    if (handle_ || !path_.empty()) return;
    device_ = device;
    Pixels blank(width_ + BORDER_RIGHT, height_ + BORDER_BELOW);
    std::fill_n(blank.row(0), blank.count(), 0U);
    drawBorder(blank, {width_, height_});
    handle_ = device->createWhiteTexture(blank);
}

}  // namespace engine
