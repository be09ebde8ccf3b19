#pragma once

#include <map>
#include <memory>
#include <string>
#include <typeindex>
#include <utility>

namespace engine {

// Parsed files by type and path. Nodes of the same kind, like ten cows on the reels, share them.
class DataCache {
  public:
    template <class T, class Load>
    std::shared_ptr<const T> get(const std::string& path, Load load) {
        std::shared_ptr<const void>& entry = entries_[{typeid(T), path}];
        if (!entry) entry = std::shared_ptr<const T>(load(path));
        return std::static_pointer_cast<const T>(entry);
    }
    // Evicts data that is not in use.
    void evictUnused();

  private:
    std::map<std::pair<std::type_index, std::string>, std::shared_ptr<const void>> entries_;
};

}  // namespace engine
