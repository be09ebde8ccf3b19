#pragma once

#include <vector>

#include "Slots/App/Controller/SlotsMachineInfo.h"

namespace slots {

// The machine catalogue, as the host has it, in the order of the file; empty when there is none or it cannot
// be read.
std::vector<SlotsMachineInfo> readMachineCatalogue();
// There is one, which the host may have changed. The game comes with one, so only a broken copy lacks it.
bool isMachineCatalogueFetched();

}  // namespace slots
