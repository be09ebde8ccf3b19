#include "Common/Command/ResponseTable.h"

#include "Common/GameLog.h"
#include "engine/base/Json.h"
#include "host/service/ResponseHandler.h"

namespace slots {

void registerResponses(host::ResponseHandler& zone, std::span<const ResponseEntry> table) {
    for (const ResponseEntry& response : table) {
        zone.registerResponseHandler(response.name,
                                     [&response](const std::string&, const engine::Json& answer) {
                                         if (response.log) printGameLog("{}", response.log);
                                         if (response.needsTable && !answer.is_object())
                                             throw host::InvalidResponse("all fields are missing");
                                         response.handle(Fields(answer));
                                     });
    }
}

void unregisterResponses(host::ResponseHandler& zone, std::span<const ResponseEntry> table) {
    for (const ResponseEntry& response : table) zone.unregisterResponseHandler(response.name);
}

}  // namespace slots
