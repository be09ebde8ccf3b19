#pragma once

#include <set>
#include <string>

#include "server/Protocol.h"
#include "server/Random.h"

namespace server {

// Somebody to play with: {userId, nickname, icon, chips, vipLevel}, typed. Names and
// faces that are taken already belong to those who have them, as long as there are others.
Json createBotPlayer(Random& random, const std::set<std::string>& taken);

}  // namespace server
