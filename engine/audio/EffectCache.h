#pragma once

#include <SDL_mixer.h>

#include <cstdint>
#include <future>
#include <map>
#include <memory>
#include <string>
#include <vector>

#include "engine/audio/Ducking.h"
#include "engine/base/ThreadPool.h"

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

// Effects by path, decoded beside the game when they are first wanted. What has not been heard for longest
// goes when there are too many together.
class EffectCache {
  public:
    explicit EffectCache(const Files& files) : files_(files) {}

    // Begins to read it, unless that has been done.
    void request(const std::string& path, double now);
    bool isLoading(const std::string& path) const;
    // Null when it has not come, or cannot be read.
    const Effect* find(const std::string& path) const;
    template <class Act>
    void forEachInFolder(const std::string& folder, Act act) const {
        for (const auto& [path, entry] : entries_) {
            if (path.starts_with(folder) && entry.effect.chunk) act(entry.effect);
        }
    }
    // Takes over what has been read.
    void tick();
    // The effects of a folder are wanted no more. They stay for as long as they sound.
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
    ThreadPool reader_{1};
};

}  // namespace engine
