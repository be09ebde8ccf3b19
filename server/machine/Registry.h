#pragma once

#include <cstdio>
#include <cstdlib>
#include <map>
#include <memory>

namespace server {

// Classes that machine files call by a key. Each enters itself, in its own .cpp:
//
//     const bool entered = MachineTypes::all().add<BaseRules>(1);
template <class Base, class Key>
class Registry {
  public:
    static Registry& all() {
        static Registry registry;  // function-local: ready whichever file starts first
        return registry;
    }

    template <class Class>
    bool add(const Key& key) {
        if (!makers_.emplace(key, [] { return std::unique_ptr<Base>(new Class); }).second) {
            std::fputs("two classes of the server share a key\n", stderr);
            std::abort();
        }
        return true;
    }

    // Nothing when no class has entered itself under this key.
    std::unique_ptr<Base> make(const Key& key) const {
        auto maker = makers_.find(key);
        return maker == makers_.end() ? nullptr : maker->second();
    }

  private:
    std::map<Key, std::unique_ptr<Base> (*)()> makers_;
};

}  // namespace server
