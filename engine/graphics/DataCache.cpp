/*
 * Drops parsed files that nothing but the cache still holds.
 */
#include "engine/graphics/DataCache.h"

namespace engine {

void DataCache::evictUnused() {
    // A count of 1 is the cache's own reference.
    std::erase_if(entries_, [](const auto& entry) { return entry.second.use_count() == 1; });
}

}  // namespace engine
