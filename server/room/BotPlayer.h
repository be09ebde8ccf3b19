#pragma once

#include <set>
#include <string>

#include "server/Protocol.h"
#include "server/Random.h"

namespace server {

// Returns the record of a new bot: {userId, nickname, icon, chips, vipLevel}, typed. Avoids names and icons
// in `taken` as long as others are left.
Json createBotPlayer(Random& random, const std::set<std::string>& taken);

}  // namespace server
