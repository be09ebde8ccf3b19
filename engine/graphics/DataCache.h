#pragma once

#include <any>
#include <map>
#include <memory>
#include <string>
#include <typeindex>
#include <utility>

namespace engine {

// Files that have been read into their structures: the tenth cow on the reels does not parse the file of the
// first one again. Entries live as long as somebody uses them.
class DataCache {
  public:
    template <class T, class Load>
    std::shared_ptr<const T> get(const std::string& path, Load load) {
        std::any& entry = entries_[{typeid(T), path}];
        if (const auto* known = std::any_cast<std::weak_ptr<const T>>(&entry)) {
            if (auto data = known->lock()) return data;
        }
        std::shared_ptr<const T> data = load(path);
        entry = std::weak_ptr<const T>(data);
        return data;
    }

  private:
    std::map<std::pair<std::type_index, std::string>, std::any> entries_;
};

}  // namespace engine
