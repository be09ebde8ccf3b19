#pragma once

#include <set>
#include <string>

#include "server/Protocol.h"
#include "server/Random.h"

namespace server {

// Somebody to play with: {userId, nickname, icon, chips, vipLevel}, typed. Whoever sits there already keeps
// his face for himself, as long as there are others.
Json inventPlayer(Random& random, const std::set<std::string>& facesTaken = {});

}  // namespace server
