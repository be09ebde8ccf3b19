#include "server/FaultInjector.h"

#include <algorithm>

namespace server {

std::optional<Fault> FaultInjector::take(const std::string& name, std::initializer_list<Fault::Kind> kinds) {
    auto found = std::find_if(pending_.begin(), pending_.end(), [&](const Fault& fault) {
        return (fault.command.empty() || fault.command == name) &&
               std::find(kinds.begin(), kinds.end(), fault.kind) != kinds.end();
    });
    if (found == pending_.end()) return std::nullopt;
    Fault fault = *found;
    if (found->count > 0 && --found->count == 0) pending_.erase(found);
    return fault;
}

}  // namespace server
