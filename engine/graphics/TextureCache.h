#pragma once

#include <cstddef>
#include <map>
#include <memory>
#include <string>

#include "engine/base/WorkerThread.h"
#include "engine/graphics/Texture.h"

namespace engine {

class Files;

// Loads requested textures one after another in the background, and evicts those unused for longest. A
// texture that is drawn before it is loaded is read in that frame.
class TextureCache {
  public:
    // Limit for the textures of the cache in video memory. Only those used within the last tenth of a second
    // may exceed it.
    static constexpr std::size_t BUDGET_BYTES = 80 << 20;

    explicit TextureCache(const Files& files, std::size_t budget = BUDGET_BYTES)
        : files_(files), budget_(budget) {}

    // Returns null if the file doesn't exist or is no texture; the latter is logged.
    std::shared_ptr<Texture> find(const std::string& path);

    // Loads and evicts textures. Called once a frame. Without a device nothing is loaded in advance.
    void update(const std::shared_ptr<Device>& device, double seconds);
    // Whether a requested texture is not loaded yet.
    bool isLoading() const;
    // Evicts textures that nothing refers to, except prefetched ones that are still loading.
    void evictUnused();
    std::size_t gpuBytes() const;

  private:
    void evictOldest();
    void loadRequested(const std::shared_ptr<Device>& device);

    const Files& files_;
    const std::size_t budget_;
    std::map<std::string, std::shared_ptr<Texture>> textures_;
    WorkerThread reader_;
};

}  // namespace engine
