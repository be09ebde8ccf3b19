#pragma once

#include <string>

#include "host/Types.h"
#include "server/Protocol.h"

namespace host {

class HostContext;

// Hands a batch of the server over: first to the host's own records, then to the game.
class ServerInbox {
  public:
    explicit ServerInbox(HostContext& host) : host_(host) {}

    void deliver(const server::Batch& batch);

  private:
    void deliver(const std::string& zone, const server::Message& message);
    void seatPlayer(const std::string& zone, const Json& player);
    void response(const std::string& zone, const server::Message& message);
    void result(const server::Message& message);
    // What the host itself reads from a response before the game does.
    void read(const std::string& zone, const std::string& name, const Json& fields);

    HostContext& host_;
};

}  // namespace host
