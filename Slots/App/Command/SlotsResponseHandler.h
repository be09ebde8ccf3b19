#pragma once

#include <memory>

#include "engine/base/Ref.h"

namespace host {
class ResponseHandler;
}

namespace slots {

// Turns the responses of the slots zone into messages of the hub. A screen registers on entering and
// unregisters on leaving; the zone has one handler a name, so that the last registration holds.
class SlotsResponseHandler {
  public:
    SlotsResponseHandler();

    void registerPlayHandlers();
    void unregisterPlayHandlers();

  private:
    engine::Ref<host::ResponseHandler> responses_;
};

}  // namespace slots
