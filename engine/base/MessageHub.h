#pragma once

#include <functional>
#include <memory>
#include <typeindex>
#include <unordered_map>
#include <utility>
#include <vector>

namespace engine {

// Handle of a message listener. The listener gets no more messages when its handle is destroyed.
class Subscription {
  public:
    Subscription() = default;
    explicit Subscription(std::shared_ptr<bool> alive) : alive_(std::move(alive)) {}
    Subscription(Subscription&&) = default;
    Subscription& operator=(Subscription&& other) noexcept {
        end();
        alive_ = std::move(other.alive_);
        return *this;
    }
    ~Subscription() { end(); }

    void end() {
        if (alive_) *alive_ = false;
        alive_.reset();
    }

  private:
    std::shared_ptr<bool> alive_;
};

// Delivers typed messages immediately to all listeners of the type. A listener that ends during a delivery is
// not called any more; a listener added during a delivery gets only later messages.
class MessageHub {
  public:
    template <class M>
    [[nodiscard]] Subscription on(std::function<void(const M&)> listener) {
        auto alive = std::make_shared<bool>(true);
        auto& listeners = listeners_[typeid(M)];
        removeEnded(listeners);  // here too, for types that are never posted
        listeners.push_back(
            {alive, [f = std::move(listener)](const void* message) { f(*static_cast<const M*>(message)); }});
        return Subscription(alive);
    }

    template <class M>
    void post(const M& message) {
        dispatch(typeid(M), &message);
    }

  private:
    struct Listener {
        std::shared_ptr<bool> alive;
        std::function<void(const void*)> call;
    };

    static void removeEnded(std::vector<Listener>& listeners);
    void dispatch(std::type_index type, const void* message);

    std::unordered_map<std::type_index, std::vector<Listener>> listeners_;
};

}  // namespace engine
