#pragma once

#include "server/machine/Machine.h"

namespace server {

// Returns the fields of "JoinRoomSucceedMessage" that rooms and tournaments share.
Json joinRoomFields(const std::string& room, const Machine& machine);

}  // namespace server
