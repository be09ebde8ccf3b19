#pragma once

#include "server/Protocol.h"

namespace host {

// Passes messages from the server to the host's own records first, and then to the game.
void deliver(const server::Batch& batch);

}  // namespace host
