#pragma once

#include <vector>

#include "engine/base/MessageHub.h"

namespace slots {

using Subscription = engine::Subscription;
using Subscriptions = std::vector<Subscription>;

// The message hub of the game layer. The running application owns one, `app().notificationCenter`. A message
// is a struct of Common/Messages.h and its type is its name:
//
//     post(SlotsRoomMessage{state});
//
// Nodes listen with Node::listen, once, in init(): they hear only while they are on screen. Anything
// else keeps its subscriptions, and lets go of them to stop listening.
class NotificationCenter : public engine::MessageHub {
  public:
    NotificationCenter();
    ~NotificationCenter();
    NotificationCenter(const NotificationCenter&) = delete;
    NotificationCenter& operator=(const NotificationCenter&) = delete;

    // Nothing before the first entry and in tests of single classes.
    static NotificationCenter* running();
};

// Tells everybody in the game who listens for the message.
template <class M>
void post(const M& message) {
    if (auto* const hub = NotificationCenter::running()) hub->post(message);
}

}  // namespace slots
