#pragma once

#include <memory>
#include <utility>

namespace engine {

template <class T>
using Ref = std::shared_ptr<T>;
template <class T>
using Weak = std::weak_ptr<T>;

// Creates an object in two phases: the virtual init() runs after the constructor, so that overrides in
// derived classes see complete fields.
template <class T, class... Args>
Ref<T> create(Args&&... args) {
    auto object = std::make_shared<T>(std::forward<Args>(args)...);
    object->init();
    return object;
}

template <class T>
Weak<T> weak(T* self) {
    return std::static_pointer_cast<T>(self->shared_from_this());
}

// Wraps a callback that may outlive its node: after the node was removed, calls do nothing.
// The node becomes the first argument of f: guarded(this, [](MyView& view, int value) { ... }).
template <class T, class F>
auto guarded(T* self, F f) {
    return [handle = weak(self), f = std::move(f)](auto&&... args) mutable {
        if (auto node = handle.lock(); node && !node->wasRemoved()) {
            f(*node, std::forward<decltype(args)>(args)...);
        }
    };
}

}  // namespace engine
