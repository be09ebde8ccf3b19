#pragma once

#include "server/Reply.h"
#include "server/ServerState.h"

namespace server {

// Adds the experience of a paid spin. New levels immediately pay chips and gems and unlock machines.
void gainExperience(ServerState& state, Chips totalBet, bool forceLevelUp, Reply& reply);

}  // namespace server
