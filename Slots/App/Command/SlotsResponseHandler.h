#pragma once

#include <memory>

#include "engine/base/Ref.h"

namespace host {
class ResponseHandler;
}

namespace slots {

// Converts the responses of the slots zone into messages of the hub. Screens register it on entering and
// unregister it on leaving. The zone has one handler per name, so the last registration is active.
class SlotsResponseHandler {
  public:
    SlotsResponseHandler();

    void registerPlayHandlers();
    void unregisterPlayHandlers();

  private:
    engine::Ref<host::ResponseHandler> responses_;
};

}  // namespace slots
