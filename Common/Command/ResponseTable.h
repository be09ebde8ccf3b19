#pragma once

#include <span>

#include "Common/Command/Fields.h"

namespace host {
class ResponseHandler;
}

namespace slots {

// What is done with a response of the server.
struct ResponseEntry {
    const char* name;
    void (*handle)(const Fields&);
    bool needsTable = true;  // of no use without one
    const char* log = nullptr;
};

// Both take a table that lives as long as the program.
void registerResponses(host::ResponseHandler& zone, std::span<const ResponseEntry> table);
void unregisterResponses(host::ResponseHandler& zone, std::span<const ResponseEntry> table);

}  // namespace slots
