#pragma once

#include <SDL_mixer.h>

#include <cstdint>
#include <future>
#include <map>
#include <memory>
#include <string>
#include <vector>

#include "engine/audio/Ducking.h"
#include "engine/base/WorkerThread.h"

namespace engine {

class Files;

struct ChunkDeleter {
    void operator()(Mix_Chunk* chunk) const { Mix_FreeChunk(chunk); }
};

struct Effect {
    std::vector<std::int16_t> samples;
    std::unique_ptr<Mix_Chunk, ChunkDeleter> chunk;
    Ducking ducking = Ducking::None;
    double lastRequested = 0;
};

// Sound effects by path, decoded in the background at the first request. Above a memory limit, effects that
// are not playing are evicted, those not requested for longest first.
class EffectCache {
  public:
    explicit EffectCache(const Files& files) : files_(files) {}

    // Starts to decode the effect, unless it is already loading or loaded.
    void request(const std::string& path, double now);
    bool isLoading(const std::string& path) const;
    // Returns null if the effect is not loaded.
    const Effect* find(const std::string& path) const;
    template <class Act>
    void forEachInFolder(const std::string& folder, Act act) const {
        for (const auto& [path, entry] : entries_) {
            if (path.starts_with(folder) && entry.effect.chunk) act(entry.effect);
        }
    }
    // Stores the effects that have been decoded since the last call, and evicts others.
    void tick();
    // Evicts the effects of a folder as soon as they are not playing.
    void evictFolder(const std::string& folder);

  private:
    struct Entry {
        Effect effect;
        std::future<Effect> loading;
        bool isEvictable = false;
    };
    void evictUnused();

    const Files& files_;
    std::map<std::string, Entry> entries_;
    WorkerThread reader_;
};

}  // namespace engine
