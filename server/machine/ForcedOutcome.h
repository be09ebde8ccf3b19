#pragma once

#include <optional>
#include <string>
#include <vector>

#include "server/machine/MachineRules.h"

namespace server {

// What a developer can ask for by name.
std::vector<std::string> presetNames();

// Reads what a developer asked for: the name of a preset, the numbers of a known preset, a whole
// grid, or one strip stop a reel. Nothing when it is none of these.
std::optional<ForcedOutcome> parseForcedOutcome(const std::vector<std::string>& test, const Machine& machine);

}  // namespace server
