#include "engine/base/MessageHub.h"

#include "engine/base/ErrorHandler.h"

namespace engine {

void MessageHub::removeEnded(std::vector<Listener>& listeners) {
    std::erase_if(listeners, [](const Listener& listener) { return !*listener.alive; });
}

void MessageHub::dispatch(std::type_index type, const void* message) {
    auto found = listeners_.find(type);
    if (found == listeners_.end()) return;
    removeEnded(found->second);
    const auto recipients = found->second;  // a copy, as listeners may come and go during the delivery
    for (const auto& listener : recipients) {
        if (*listener.alive) protectedCall([&] { listener.call(message); });
    }
}

}  // namespace engine
