/*
 * Moves a texture between file, main memory and graphics card. The usual path is request(),
 * startReading(), then upload() once the worker is done; load() takes a shortcut when the texture
 * is needed at once. Both ways of loading a file end in create(), which records success or
 * failure.
 */
#include "engine/graphics/Texture.h"

#include <algorithm>
#include <utility>

#include "engine/base/Log.h"
#include "engine/base/WorkerThread.h"

namespace engine {

Texture::Texture(std::string file, TextureHeader header)
    : file_(std::move(file)), header_(std::move(header)) {
    const PixelSize whole = header_.levelSize(0);
    texelSize_ = {1 / static_cast<float>(whole.width), 1 / static_cast<float>(whole.height)};
}

Texture::~Texture() {
    unload();
}

void Texture::unload() {
    if (device_) device_->destroy(handle_);
    handle_ = nullptr;
    blocks_ = {};
    isRequested_ = false;
    // Allows another attempt, as request() and load() do nothing after a failure.
    hasFailed_ = false;
}

bool Texture::isOpaque(const Box& coordinates) const {
    // The box must lie within a single area; one that spans two neighbours counts as not opaque.
    return std::ranges::any_of(header_.opaqueAreas,
                               [&](const Box& area) { return area.contains(coordinates); });
}

void Texture::request() {
    markUsed();
    // Textures without a file are never requested, as load() creates them directly.
    isRequested_ = !handle_ && !hasFailed_ && !file_.empty();
}

void Texture::startReading(WorkerThread& reader) {
    // The task gets copies, so it doesn't depend on this object, which may be gone before it runs.
    blocks_ = reader.submit([file = file_, header = header_] { return readTextureBlocks(file, header); });
}

bool Texture::isReadyToUpload() const {
    return hasResult(blocks_);
}

void Texture::upload(const std::shared_ptr<Device>& device) {
    // get() also empties the future, so isReading() becomes false.
    create(device, blocks_.get());
}

void Texture::load(const std::shared_ptr<Device>& device) {
    if (handle_ || hasFailed_) return;
    if (file_.empty()) {
        device_ = device;
        const PixelSize whole = header_.levelSize(0);
        handle_ = device->createAlphaTexture(whole.width, whole.height, WHITE_ROWS);
    } else if (isReadyToUpload()) {
        upload(device);
    } else {
        blocks_ = {};  // doesn't wait for the reader, which may have other textures to read first
        create(device, readTextureBlocks(file_, header_));
        constexpr std::size_t LARGE_BYTES = 1 << 20;
        if (gpuBytes() > LARGE_BYTES)
            Log::write(LogLevel::Info, "texture loaded while drawing, prefetch it: " + file_ + ", " +
                                           std::to_string(gpuBytes() >> 10) + " KB");
    }
}

// Overwrites handle_ without destroying it, so it may only be called while nothing is loaded.
void Texture::create(const std::shared_ptr<Device>& device, const Blocks& blocks) {
    device_ = device;
    if (blocks) handle_ = device->createTexture(header_, *blocks);
    hasFailed_ = !handle_;
    if (hasFailed_) Log::errorOnce("cannot load texture " + file_);
    isRequested_ = false;
    // Restarts the age, or a texture that waited long could be evicted right after loading.
    markUsed();
}

void Texture::writePixels(const std::shared_ptr<Device>& device, int x, int y, int width, int height,
                          const void* pixels) {
    load(device);
    if (handle_) device->writePixels(handle_, x, y, width, height, pixels);
}

}  // namespace engine
