#include "server/FaultInjector.h"

#include <algorithm>

namespace server {

std::optional<Fault> Faults::take(const std::string& name, std::initializer_list<Fault::Kind> kinds) {
    auto found = std::find_if(waiting_.begin(), waiting_.end(), [&](const Fault& fault) {
        return (fault.command.empty() || fault.command == name) &&
               std::find(kinds.begin(), kinds.end(), fault.kind) != kinds.end();
    });
    if (found == waiting_.end()) return std::nullopt;
    Fault fault = *found;
    if (found->count > 0 && --found->count == 0) waiting_.erase(found);
    return fault;
}

}  // namespace server
