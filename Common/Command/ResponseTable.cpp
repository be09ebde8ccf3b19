#include "Common/Command/ResponseTable.h"

#include "Common/GameLog.h"
#include "engine/base/Json.h"
#include "host/service/ResponseHandler.h"

namespace slots {

void registerResponses(host::ResponseHandler& zone, std::span<const ResponseEntry> table) {
    for (const ResponseEntry& entry : table) {
        zone.registerResponseHandler(entry.name, [&entry](const std::string&, const engine::Json& response) {
            if (entry.log) printGameLog("{}", entry.log);
            if (entry.needsTable && !response.is_object())
                throw host::InvalidResponse("all fields are missing");
            entry.handle(Fields(response));
        });
    }
}

void unregisterResponses(host::ResponseHandler& zone, std::span<const ResponseEntry> table) {
    for (const ResponseEntry& entry : table) zone.unregisterResponseHandler(entry.name);
}

}  // namespace slots
