#pragma once

#include <vector>

#include "Slots/App/Controller/SlotsMachineInfo.h"

namespace slots {

// Returns the host's machine catalogue in file order. Empty if the file is missing or unreadable.
std::vector<SlotsMachineInfo> readMachineCatalogue();
// Whether the catalogue file exists. The game includes one, so it is missing only in a damaged installation.
bool isMachineCatalogueFetched();

}  // namespace slots
