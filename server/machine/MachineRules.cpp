#include "server/machine/MachineRules.h"

#include <map>

#include "server/machine/BaseRules.h"

namespace server {

const MachineRules* rulesOfType(int type) {
    static const BaseRules base;
    static const std::map<int, const MachineRules*> rules = {
        {1, &base},
    };
    auto found = rules.find(type);
    return found == rules.end() ? nullptr : found->second;
}

}  // namespace server
