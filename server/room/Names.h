#pragma once

#include "server/Protocol.h"
#include "server/Random.h"

namespace server {

// Somebody to play with: {userId, nickname, icon, chips, vipLevel}, typed.
Json inventPlayer(Random& random);

}  // namespace server
