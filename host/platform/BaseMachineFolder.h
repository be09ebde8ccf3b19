#pragma once

#include <string>

namespace host {

// Returns the folder of the machine that a machine file extends, for example "Slots/casinofarm/" for
// "Slots/slotFarm/"; "" if it extends none. Layouts and "animations.json" are taken from that folder if the
// machine lacks them.
std::string baseMachineFolder(const std::string& machineFolder);

}  // namespace host
