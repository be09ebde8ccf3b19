#pragma once

#include <span>

#include "Common/Command/Fields.h"

namespace host {
class ResponseHandler;
}

namespace slots {

// Handler of a server response.
struct ResponseEntry {
    const char* name;
    void (*handle)(const Fields&);
    bool needsTable = true;  // refuses responses that are no table of fields
    const char* log = nullptr;
};

// Register and remove the handlers of a table, which must exist while they are registered.
void registerResponses(host::ResponseHandler& zone, std::span<const ResponseEntry> table);
void unregisterResponses(host::ResponseHandler& zone, std::span<const ResponseEntry> table);

}  // namespace slots
