/*
 * Collects quads in batches by texture and blend mode and draws them with one SDL call per batch.
 * `selectBatch` finds or opens a batch, and `flush` draws them in order of creation. Batches past
 * `batchCount_` are spare objects whose vertex memory is used again.
 */
#include "engine/graphics/Batcher.h"

#include <algorithm>

#include "engine/graphics/Device.h"

namespace engine {

// Limit for the newest batches that are searched for one that a quad can join.
static constexpr std::size_t MAX_BATCHES_SEARCHED = 24;

bool Batcher::Coverage::overlaps(const Box& box) const {
    // `count` goes on rising after all boxes are in use, so it is limited here.
    const auto end = boxes.begin() + static_cast<std::ptrdiff_t>(std::min(count, MAX_BOXES));
    return std::any_of(boxes.begin(), end, [&](const Box& own) { return own.overlaps(box); });
}

Batcher::Batch& Batcher::selectBatch(Texture* texture, SDL_BlendMode blend, const Box& area) {
    const std::size_t oldest = batchCount_ > MAX_BATCHES_SEARCHED ? batchCount_ - MAX_BATCHES_SEARCHED : 0;
    for (std::size_t i = batchCount_; i-- > oldest;) {
        Batch& batch = *batches_[i];
        if (batch.accepts(texture, blend)) return batch;
        // A quad that moved to a batch older than this one would be drawn beneath what it
        // overlaps. The batch itself may be joined despite an overlap, since its new quads come
        // after its own.
        if (batch.coverage.overlaps(area)) break;
    }
    if (batchCount_ == batches_.size()) batches_.push_back(std::make_unique<Batch>());
    Batch& batch = *batches_[batchCount_++];
    batch.texture = texture ? texture : &white_;
    batch.texture->markUsed();
    batch.blend = blend;
    batch.vertexCount = 0;
    batch.coverage.count = 0;
    return batch;
}

int Batcher::flush(const std::shared_ptr<Device>& device) {
    for (std::size_t i = 0; i < batchCount_; ++i) {
        Batch& batch = *batches_[i];
        batch.texture->load(device);
        auto* texture = batch.texture->handle();
        if (!texture) continue;
        const std::size_t quads = batch.vertexCount / 4;
        // Adds only indices that no earlier flush has made. Quad 1 gets 4, 5, 6, 4, 6, 7.
        for (auto quad = static_cast<int>(indices_.size() / 6); quad < static_cast<int>(quads); ++quad) {
            for (const int corner : {0, 1, 2, 0, 2, 3}) indices_.push_back(quad * 4 + corner);
        }
        const Device::DriverTimer timer(*device);
        SDL_SetTextureBlendMode(texture, batch.blend);
        SDL_RenderGeometry(device->renderer(), texture, batch.vertices.data(),
                           static_cast<int>(batch.vertexCount), indices_.data(), static_cast<int>(quads * 6));
    }
    const int calls = static_cast<int>(batchCount_);
    batchCount_ = 0;
    return calls;
}

}  // namespace engine
