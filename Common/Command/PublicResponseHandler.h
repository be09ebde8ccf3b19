#pragma once

#include <string>

#include "Common/NotificationCenter.h"
#include "engine/base/Ref.h"

namespace host {
class ResponseHandler;
}

namespace slots {

// Converts general responses and host events, for example about rooms, players and the connection, into
// messages of the hub.
class PublicResponseHandler {
  public:
    explicit PublicResponseHandler(const std::string& clientName);

    void registerHandlers();
    void unregisterHandlers();

  private:
    void listenToHost();

    engine::Ref<host::ResponseHandler> responses_;
    Subscriptions hostEvents_;
};

}  // namespace slots
