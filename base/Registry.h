#pragma once

#include <cstdlib>
#include <functional>
#include <iostream>
#include <map>
#include <memory>
#include <string>
#include <utility>

namespace base {

// Factories of classes that are created by a key. Classes are registered in .cpp files:
//
//     const bool registered = MachineTypes::all().add<BaseRules>(1);
//
// A new class therefore needs no change in a common list.
template <class Self, class Signature, class Key = std::string>
class Registry {
  public:
    using Make = std::function<Signature>;

    static Self& all() {
        static Self registry;  // function-local: exists before the first registration
        return registry;
    }

    bool add(Key key, Make make) {
        const auto [entry, isNew] = makers_.emplace(std::move(key), std::move(make));
        if (!isNew) {
            std::cerr << "class name or number registered twice: " << entry->first << '\n';
            std::abort();
        }
        return true;
    }

    // Registers a class whose constructor takes the arguments of the signature.
    template <class T>
    bool add(Key key) {
        return add(std::move(key),
                   [](auto&&... args) { return std::make_unique<T>(std::forward<decltype(args)>(args)...); });
    }

    // Returns null if the key is unknown.
    const Make* find(const auto& key) const {
        const auto entry = makers_.find(key);
        return entry == makers_.end() ? nullptr : &entry->second;
    }

  private:
    std::map<Key, Make, std::less<>> makers_;
};

}  // namespace base
