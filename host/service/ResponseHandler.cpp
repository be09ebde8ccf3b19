#include "host/service/ResponseHandler.h"

#include "engine/base/ErrorHandler.h"
#include "engine/base/Log.h"

namespace host {

bool ResponseHandler::deliver(const std::string& response, const Json& table) {
    auto found = functions_.find(response);
    if (found == functions_.end()) return true;
    const Function function = found->second;  // a copy, because the function may unregister itself
    bool isValid = false;
    engine::protectedCall([&] {
        try {
            function(response, table);
            isValid = true;
        } catch (const InvalidResponse& error) {
            engine::Log::error("invalid response " + response + ": " + error.what());
        }
    });
    return isValid;
}

}  // namespace host
