#pragma once

#include "server/Reply.h"
#include "server/ServerState.h"

namespace server {

// Books the experience of one paid spin. New levels pay chips and gems at once and open machines.
void gainExperience(ServerState& state, Chips totalBet, bool forceLevelUp, Reply& reply);

}  // namespace server
