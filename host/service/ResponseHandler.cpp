#include "host/service/ResponseHandler.h"

#include "engine/base/Guard.h"

namespace host {

void ResponseHandler::deliver(const std::string& response, const Json& table) {
    auto found = functions_.find(response);
    if (found == functions_.end()) return;
    const Function function = found->second;  // it may take itself off while it runs
    engine::protectedCall([&] { function(response, table); });
}

}  // namespace host
