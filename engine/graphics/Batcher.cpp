#include "engine/graphics/Batcher.h"

#include <algorithm>

#include "engine/graphics/Device.h"

namespace engine {

// How far back a quad looks for its batch.
static constexpr std::size_t LOOK_BACK = 24;

bool Batcher::Cover::overlaps(const Box& box) const {
    const auto end = boxes.begin() + static_cast<std::ptrdiff_t>(std::min(count, BOXES));
    return std::any_of(boxes.begin(), end, [&](const Box& mine) { return mine.overlaps(box); });
}

Batcher::Batch& Batcher::batchFor(Texture* texture, SDL_BlendMode blend, const Box& area) {
    const std::size_t oldest = used_ > LOOK_BACK ? used_ - LOOK_BACK : 0;
    for (std::size_t i = used_; i-- > oldest;) {
        Batch& batch = *batches_[i];
        if (batch.takes(texture, blend)) return batch;
        if (batch.cover.overlaps(area)) break;
    }
    if (used_ == batches_.size()) batches_.push_back(std::make_unique<Batch>());
    Batch& batch = *batches_[used_++];
    batch.texture = texture ? texture : &white_;
    batch.blend = blend;
    batch.vertexCount = 0;
    batch.cover.count = 0;
    return batch;
}

std::vector<Texture*> Batcher::missing() const {
    std::vector<Texture*> missing;
    for (std::size_t i = 0; i < used_; ++i) {
        Texture* texture = batches_[i]->texture;
        if (!texture->loaded() && !texture->broken()) missing.push_back(texture);
    }
    return missing;
}

std::size_t Batcher::bytesToRead() const {
    std::size_t bytes = 0;
    for (const Texture* texture : missing()) bytes += texture->bytes();
    return bytes;
}

// Several files are read at the same time, but not all: a new scene's pictures would need their memory twice.
void Batcher::loadTextures(const std::shared_ptr<Device>& device) {
    constexpr std::size_t AT_ONCE = 2;
    const std::vector<Texture*> missing = this->missing();
    for (std::size_t i = 0; i < missing.size(); ++i) {
        for (std::size_t next = i; next < std::min(i + AT_ONCE, missing.size()); ++next) {
            missing[next]->startReading();
        }
        missing[i]->handle(device);
    }
}

int Batcher::flush(const std::shared_ptr<Device>& device) {
    loadTextures(device);
    for (std::size_t i = 0; i < used_; ++i) {
        Batch& batch = *batches_[i];
        auto* texture = batch.texture->handle(device);
        if (!texture) continue;
        const std::size_t quads = batch.vertexCount / 4;
        for (auto quad = static_cast<int>(indices_.size() / 6); quad < static_cast<int>(quads); ++quad) {
            for (const int corner : {0, 1, 2, 0, 2, 3}) indices_.push_back(quad * 4 + corner);
        }
        SDL_SetTextureBlendMode(texture, batch.blend);
        SDL_RenderGeometry(device->renderer(), texture, batch.vertices.data(),
                           static_cast<int>(batch.vertexCount), indices_.data(), static_cast<int>(quads * 6));
    }
    const int calls = static_cast<int>(used_);
    used_ = 0;
    return calls;
}

}  // namespace engine
