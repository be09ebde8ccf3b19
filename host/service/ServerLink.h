#pragma once

#include <vector>

#include "server/Protocol.h"

namespace host {

// Connection to the game server. Responses arrive only through poll().
class ServerLink {
  public:
    virtual ~ServerLink() = default;
    virtual void send(server::Command command) = 0;
    virtual std::vector<server::Batch> poll() = 0;
};

}  // namespace host
