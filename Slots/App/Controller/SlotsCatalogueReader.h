#pragma once

#include <vector>

#include "Slots/App/Controller/SlotsMachineInfo.h"

namespace slots {

// The machine catalogue, as the host has it, in the order of the file; empty when there is none or it cannot
// be read.
std::vector<SlotsMachineInfo> readMachineCatalogue();
// The host has fetched one; until then the game goes by the one that came with it.
bool isMachineCatalogueFetched();

}  // namespace slots
