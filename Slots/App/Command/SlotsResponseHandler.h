#pragma once

#include <memory>

#include "engine/base/Ref.h"

namespace host {
class ResponseHandler;
}

namespace slots {

// Converts the responses of the server's slots zone into messages of the hub. Screens register it on entering
// and unregister it on leaving. Each response name has one handler, so the last registration is active.
class SlotsResponseHandler {
  public:
    SlotsResponseHandler();

    void registerPlayHandlers();
    void unregisterPlayHandlers();

  private:
    engine::Ref<host::ResponseHandler> responses_;
};

}  // namespace slots
