#pragma once

#include <string>
#include <utility>

#include "Common/Prelude.h"
#include "base/Registry.h"

namespace slots {

// Registry of classes by name, whose objects are built by engine::create.
template <class Self, class Signature>
struct Registry : base::Registry<Self, Signature> {
    using base::Registry<Self, Signature>::add;

    template <class T>
    bool add(std::string name) {
        return add(std::move(name),
                   [](auto&&... args) { return create<T>(std::forward<decltype(args)>(args)...); });
    }
};

}  // namespace slots
