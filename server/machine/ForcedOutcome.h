#pragma once

#include <optional>
#include <string>
#include <vector>

#include "server/machine/MachineRules.h"

namespace server {

// Returns the names of the preset outcomes that developers can force.
std::vector<std::string> presetNames();

// Parses a forced outcome: the name of a preset, its list of numbers, a whole grid, or one stop per reel.
// Returns nothing if the text is none of these.
std::optional<ForcedOutcome> parseForcedOutcome(const std::vector<std::string>& outcome,
                                                const Machine& machine);

}  // namespace server
