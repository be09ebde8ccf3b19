#pragma once

#include <cstdio>
#include <cstdlib>
#include <functional>
#include <map>
#include <string>
#include <string_view>
#include <type_traits>
#include <utility>

#include "Common/Prelude.h"

namespace slots {

template <class Self, class Signature>
class Registry;

// Classes that configuration tables call by name. Every class adds itself, in its own .cpp:
//
//     static const bool registered = GameViews::all().add<SlotsFarmGameView>("SlotsFarmGameView");
//
// so that a new machine touches no list that somebody else edits.
template <class Self, class Result, class... Args>
class Registry<Self, Result(Args...)> {
  public:
    using Make = std::function<Result(Args...)>;

    static Self& all() {
        static Self registry;  // function-local: ready whichever file starts first
        return registry;
    }

    bool add(std::string name, Make make) {
        auto [entry, isNew] = makers_.emplace(std::move(name), std::move(make));
        if (!isNew) {
            std::fprintf(stderr, "the class name %s is registered twice\n", entry->first.c_str());
            std::abort();
        }
        return true;
    }

    // Registers a node class whose constructor takes the registry's arguments.
    template <class T>
    bool add(std::string name) {
        return add(std::move(name),
                   [](Args... args) -> Result { return create<T>(std::forward<Args>(args)...); });
    }

    // Nothing when the name is unknown: the caller takes its default.
    const Make* find(std::string_view name) const {
        auto entry = makers_.find(name);
        return entry == makers_.end() ? nullptr : &entry->second;
    }

  private:
    std::map<std::string, Make, std::less<>> makers_;
};

}  // namespace slots
