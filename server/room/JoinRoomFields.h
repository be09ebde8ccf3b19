#pragma once

#include "server/machine/Machine.h"

namespace server {

// What "JoinRoomSucceedMessage" tells of the machine itself, in rooms and tournaments alike.
Json joinRoomFields(const std::string& room, const Machine& machine);

}  // namespace server
