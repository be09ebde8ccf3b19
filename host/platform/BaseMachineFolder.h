#pragma once

#include <string>

namespace host {

// "Slots/slotFarm/" -> "Slots/casinofarm/", as its machine file says; "" when it extends none. What a machine
// has no file of its own for is looked for there.
std::string baseMachineFolder(const std::string& machineFolder);

}  // namespace host
