#include "engine/graphics/Texture.h"

#include <algorithm>
#include <atomic>
#include <future>
#include <optional>
#include <utility>

#include "engine/base/Log.h"
#include "engine/base/Workers.h"
#include "engine/graphics/PackedPicture.h"
#include "engine/graphics/PictureFile.h"

namespace engine {

// Nothing where the file cannot be read; no picture where it is only to wait.
struct Texture::Reading {
    struct Answer {
        std::shared_ptr<const ZippedPicture> zipped;
        std::optional<PackedPicture> picture;
    };
    const Workers* by;
    std::atomic<bool> isBegun = false;
    std::future<Answer> answer;

    explicit Reading(const Workers& workers) : by(&workers) {}

    template <class Read>
    static std::shared_ptr<Reading> ask(Workers& workers, Read read) {
        auto reading = std::make_shared<Reading>(workers);
        // Who has lost interest by then has let go of it, or asked somebody else.
        const auto readIfWanted = [read = std::move(read), asked = std::weak_ptr(reading)]() -> Answer {
            if (const auto wanted = asked.lock()) {
                wanted->isBegun = true;
            } else {
                return {};
            }
            return read();
        };
        reading->answer = workers.ask(readIfWanted);
        return reading;
    }
};

Texture::Texture(std::string path, int width, int height)
    : path_(std::move(path)), width_(width), height_(height) {
    const PixelSize whole = withBorder({width, height});
    share_ = {1 / static_cast<float>(whole.width), 1 / static_cast<float>(whole.height)};
    bytes_ = isLarge() ? PackedPicture::packedBytes(whole.width, whole.height, isShrunk()) : readingBytes();
}

Texture::~Texture() {
    unload();
}

void Texture::unload() {
    if (device_) device_->destroy(handle_);
    handle_ = nullptr;
    reading_.reset();
    need_ = Need::None;
    broken_ = false;
}

std::size_t Texture::readingBytes() const {
    if (zipped_) return 0;
    const PixelSize whole = withBorder({width_, height_});
    return static_cast<std::size_t>(whole.width) * static_cast<std::size_t>(whole.height) * 4;
}

// Packing a small one saves nothing.
bool Texture::isLarge() const {
    constexpr int SMALL = 64;
    return std::min(width_, height_) > SMALL;
}

// What fills the screen is never drawn small.
bool Texture::isShrunk() const {
    constexpr int SCREEN = 1400;
    const auto [least, most] = std::minmax(width_, height_);
    return least < SCREEN || most < 2 * SCREEN;
}

void Texture::want(Need need) {
    constexpr double A_WHILE = 15;  // seconds for which what is coming is kept, though nobody has seen it yet
    if (need == Need::Coming) rest_ = -A_WHILE;
    if (need == Need::Now) wake();  // a page that waits for its last picture keeps the others
    if (handle_ || broken_ || path_.empty()) return;
    need_ = std::max(need_, need);
}

void Texture::tick(double dt) {
    const bool wasExpected = expected();
    rest_ += dt;
    const bool isOverdue = wasExpected && !expected() && need_ == Need::Coming;
    if (isOverdue) need_ = Need::Soon;
}

void Texture::startReading(Workers& workers, const Device& device, bool isSent) {
    if (zipped_) {
        const auto unzip = [zipped = zipped_] { return Reading::Answer{zipped, zipped->unzipped()}; };
        reading_ = Reading::ask(workers, unzip);
        return;
    }
    const PixelSize size{width_, height_};
    const bool isPacked = isLarge() && device.unpacks(withBorder(size));
    const bool isHalved = isLarge() && !isPacked;  // it takes no more room so
    const auto read = [path = path_, size, isPacked, isHalved, isShrunk = isShrunk(),
                       isSent]() -> Reading::Answer {
        Pixels pixels = readPicture(path, size);
        if (pixels.empty()) return {};
        if (isHalved) pixels = halved(pixels);
        auto picture = isPacked ? PackedPicture::packed(pixels, isShrunk) : PackedPicture::plain(pixels);
        pixels = {};  // takes as much as four packed ones
        auto zipped = std::make_shared<const ZippedPicture>(picture);
        if (!isSent) return {std::move(zipped), std::nullopt};
        return {std::move(zipped), std::move(picture)};
    };
    reading_ = Reading::ask(workers, read);
}

bool Texture::waitsFor(const Workers& workers) const {
    return reading_ && reading_->by == &workers && !reading_->isBegun;
}

bool Texture::isRead() const {
    return reading_ && hasAnswer(reading_->answer);
}

void Texture::waitUntilRead() const {
    if (reading_) reading_->answer.wait();
}

std::size_t Texture::send(const std::shared_ptr<Device>& device) {
    auto [zipped, picture] = reading_->answer.get();
    reading_.reset();
    zipped_ = zipped;
    if (picture) {
        device_ = device;
        handle_ = device->createTexture(*picture);
        bytes_ = picture->bytes.size();
        covers_ = picture->covers;
        opening_ = picture->opening;
        PackedPicture::reuse(std::move(*picture));
    }
    broken_ = !zipped || (picture && !handle_);  // or the card does not take it
    if (broken_) Log::errorOnce("Picture cannot be shown: " + path_);
    // It may have become urgent while it was read.
    if (picture || broken_ || need_ == Need::Soon) need_ = Need::None;
    return picture ? bytes_ : 0;
}

bool Texture::isOpaque(const Box& coordinates) const {
    return std::ranges::any_of(covers_, [&](const Box& cover) { return cover.holds(coordinates); });
}

void Texture::write(const std::shared_ptr<Device>& device, int x, int y, int width, int height,
                    const void* pixels) {
    make(device);
    if (handle_) device->write(handle_, x, y, width, height, pixels);
}

void Texture::make(const std::shared_ptr<Device>& device) {
    if (handle_ || !path_.empty()) return;
    device_ = device;
    const PixelSize whole = withBorder({width_, height_});
    handle_ = device->createWhiteTexture(whole.width, whole.height, WHITE_ROWS);
}

}  // namespace engine
