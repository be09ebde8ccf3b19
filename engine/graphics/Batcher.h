#pragma once

#include <SDL.h>

#include <array>
#include <cstddef>
#include <memory>
#include <utility>
#include <vector>

#include "engine/graphics/Box.h"
#include "engine/graphics/Texture.h"

namespace engine {

class Device;

// Sorts the quads of a frame into few draw calls. A quad can join the newest batch of its texture and blend
// mode if nothing drawn in between overlaps it: a row of buttons with labels takes two calls.
class Batcher {
  public:
    // Returns memory for `count` quads of four vertices each that lie within `area`. A null texture means
    // plain colour and can join any batch of this blend mode; `batchTexture` returns the texture whose white
    // rows to use.
    SDL_Vertex* addQuads(Texture* texture, SDL_BlendMode blend, const Box& area, int count = 1,
                         Texture** batchTexture = nullptr) {
        Batch* batch = batchCount_ > 0 ? batches_[batchCount_ - 1].get() : nullptr;
        if (!batch || !batch->accepts(texture, blend)) batch = &selectBatch(texture, blend, area);
        batch->coverage.add(area);
        if (batchTexture) *batchTexture = batch->texture;
        return batch->allocate(static_cast<std::size_t>(count) * 4);
    }
    // Removes all quads added so far.
    void discard() { batchCount_ = 0; }
    // Draws all batches, oldest first, and removes them. Returns the number of draw calls.
    int flush(const std::shared_ptr<Device>& device);

  private:
    // The area that a batch covers, as a few boxes. When these are used up, further quads enlarge them.
    struct Coverage {
        static constexpr std::size_t MAX_BOXES = 32;
        std::array<Box, MAX_BOXES> boxes;
        std::size_t count = 0;

        void add(const Box& box) {
            if (count < MAX_BOXES) {
                boxes[count] = box;
            } else {
                boxes[count % MAX_BOXES].include(box);
            }
            ++count;
        }
        bool overlaps(const Box& box) const;
    };

    struct Batch {
        Texture* texture = nullptr;
        SDL_BlendMode blend = SDL_BLENDMODE_NONE;
        std::vector<SDL_Vertex> vertices;  // keeps its size to avoid allocations
        std::size_t vertexCount = 0;
        Coverage coverage;

        bool accepts(const Texture* wanted, SDL_BlendMode mode) const {
            return blend == mode && (!wanted || texture == wanted);
        }
        SDL_Vertex* allocate(std::size_t more) {
            const std::size_t first = vertexCount;
            vertexCount += more;
            if (vertexCount > vertices.size()) vertices.resize(vertexCount * 2);
            return &vertices[first];
        }
    };

    Batch& selectBatch(Texture* texture, SDL_BlendMode blend, const Box& area);

    std::vector<std::unique_ptr<Batch>> batches_;
    std::size_t batchCount_ = 0;
    std::vector<int> indices_;  // two triangles for each quad
    Texture white_{1, 1};
};

}  // namespace engine
