#pragma once

#include <vector>

#include "engine/base/MessageHub.h"

namespace slots {

// The message hub of the game layer, `app().notificationCenter`. A message is a struct of
// Common/Messages.h and its type is its name:
//
//     post(SlotsRoomMessage{state});
//
// Nodes listen with Node::listen, once, in init(): they hear only while they are on screen. Anything
// else keeps its subscriptions, and lets go of them to stop listening.
using NotificationCenter = engine::MessageHub;
using Subscription = engine::Subscription;
using Subscriptions = std::vector<Subscription>;

}  // namespace slots
