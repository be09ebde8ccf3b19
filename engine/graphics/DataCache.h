#pragma once

#include <map>
#include <memory>
#include <string>
#include <typeindex>
#include <utility>

namespace engine {

// Files that have been read into their structures: the tenth cow on the reels does not parse the file of the
// first one again, nor does the next great win that of the last one.
class DataCache {
  public:
    template <class T, class Load>
    std::shared_ptr<const T> get(const std::string& path, Load load) {
        std::shared_ptr<const void>& entry = entries_[{typeid(T), path}];
        if (!entry) entry = std::shared_ptr<const T>(load(path));
        return std::static_pointer_cast<const T>(entry);
    }
    // Forgets what nobody uses.
    void evictUnused();

  private:
    std::map<std::pair<std::type_index, std::string>, std::shared_ptr<const void>> entries_;
};

}  // namespace engine
