#pragma once

#include <vector>

#include "engine/base/MessageHub.h"

namespace slots {

using Subscription = engine::Subscription;
using Subscriptions = std::vector<Subscription>;

// The message hub of the game layer, owned by the running application as `app().notificationCenter`. Messages
// are the structs of Common/Messages.h, and listeners subscribe to a type:
//
//     post(SlotsRoomMessage{state});
//
// Nodes call Node::listen. Other objects store their subscriptions, and stop listening by destroying them.
class NotificationCenter : public engine::MessageHub {
  public:
    NotificationCenter();
    ~NotificationCenter();
    NotificationCenter(const NotificationCenter&) = delete;
    NotificationCenter& operator=(const NotificationCenter&) = delete;

    // Returns null if no application runs, for example in tests of single classes.
    static NotificationCenter* running();
};

// Sends the message to all its listeners in the game layer.
template <class M>
void post(const M& message) {
    if (auto* const hub = NotificationCenter::running()) hub->post(message);
}

}  // namespace slots
