#include "engine/graphics/TextureCache.h"

#include <algorithm>
#include <functional>
#include <vector>

#include "engine/base/Log.h"
#include "engine/files/Files.h"

namespace engine {
namespace {

// Limit for uploads in one frame: a megabyte takes about a millisecond.
constexpr std::size_t UPLOAD_BYTES = 4 << 20;
// Limit for textures in main memory that are being read or wait for their upload.
constexpr std::size_t READ_AHEAD_BYTES = 8 << 20;

}  // namespace

std::shared_ptr<Texture> TextureCache::find(const std::string& path) {
    auto& texture = textures_[path];
    if (texture) return texture;
    const std::string file = files_.resolve(path);
    if (auto header = readTextureHeader(file)) return texture = std::make_shared<Texture>(file, *header);
    textures_.erase(path);
    if (!file.empty()) Log::errorOnce("cannot read texture " + path + ": wrong header");
    return nullptr;
}

void TextureCache::update(const std::shared_ptr<Device>& device, double seconds) {
    for (const auto& [path, texture] : textures_) texture->age(seconds);
    evictOldest();
    if (device) loadRequested(device);
}

void TextureCache::loadRequested(const std::shared_ptr<Device>& device) {
    std::vector<Texture*> requested;
    for (const auto& [path, texture] : textures_) {
        if (texture->isRequested()) requested.push_back(texture.get());
    }
    // Loads small textures first. Nodes that appear without a page, and so without waiting for their
    // pictures, mostly have small ones.
    std::ranges::stable_sort(requested, {}, &Texture::gpuBytes);
    std::size_t uploaded = 0;
    std::size_t reading = 0;
    for (Texture* texture : requested) {
        const std::size_t bytes = texture->gpuBytes();
        if (texture->isReadyToUpload() && (uploaded == 0 || uploaded + bytes <= UPLOAD_BYTES)) {
            texture->upload(device);
            uploaded += bytes;
            continue;
        }
        if (!texture->isReading()) {
            if (reading > 0 && reading + bytes > READ_AHEAD_BYTES) continue;
            texture->startReading(reader_);
        }
        reading += bytes;
    }
}

bool TextureCache::isLoading() const {
    return std::ranges::any_of(textures_, [](const auto& entry) { return entry.second->isRequested(); });
}

// Evicts the textures unused for longest until the budget is met, but never those in use.
void TextureCache::evictOldest() {
    std::size_t loaded = gpuBytes();
    if (loaded <= budget_) return;
    std::vector<Texture*> candidates;
    for (const auto& [path, texture] : textures_) {
        if (texture->isLoaded()) candidates.push_back(texture.get());
    }
    std::ranges::sort(candidates, std::greater{}, &Texture::secondsUnused);
    for (Texture* texture : candidates) {
        constexpr double IN_USE_SECONDS = 0.1;
        if (loaded <= budget_ || texture->secondsUnused() < IN_USE_SECONDS) return;
        loaded -= texture->gpuBytes();
        texture->unload();
    }
}

void TextureCache::evictUnused() {
    std::erase_if(textures_, [](const auto& entry) {
        return entry.second.use_count() == 1 && !entry.second->isRequested();
    });
}

std::size_t TextureCache::gpuBytes() const {
    std::size_t sum = 0;
    for (const auto& [path, texture] : textures_) {
        if (texture->isLoaded()) sum += texture->gpuBytes();
    }
    return sum;
}

}  // namespace engine
