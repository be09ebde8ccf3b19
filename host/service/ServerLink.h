#pragma once

#include <vector>

#include "server/Protocol.h"

namespace host {

// The wire to the game server. Answers come only out of poll().
class ServerLink {
  public:
    virtual ~ServerLink() = default;
    virtual void send(server::Command command) = 0;
    virtual std::vector<server::Batch> poll() = 0;
};

}  // namespace host
