#pragma once

#include <string>

namespace host {

// Returns the folder of the machine that a machine file extends, for example "Slots/casinofarm/" for
// "Slots/slotFarm/"; "" if it extends none. Files that a machine lacks are taken from that folder.
std::string baseMachineFolder(const std::string& machineFolder);

}  // namespace host
