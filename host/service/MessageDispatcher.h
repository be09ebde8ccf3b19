#pragma once

#include <string>

#include "host/Types.h"
#include "server/Protocol.h"

namespace host {

class HostContext;

// Passes messages from the server to the host's own records first, and then to the game.
class MessageDispatcher {
  public:
    explicit MessageDispatcher(HostContext& host) : host_(host) {}

    void deliver(const server::Batch& batch);

  private:
    void deliver(const std::string& zone, const server::Message& message);
    void addPlayer(const std::string& zone, const Json& fields);
    void handleResponse(const std::string& zone, const server::Message& message);
    void postResult(const server::Message& message);
    // Updates the host's records from a response before the game receives it.
    void updateHost(const std::string& zone, const std::string& name, const Json& fields);

    HostContext& host_;
};

}  // namespace host
