#pragma once

#include "Common/Prelude.h"
#include "host/widget/WebImageView.h"

namespace slots {

struct SlotsMachineInfo;

// Creates the picture of a machine, scaled to fit `size`. If it has none of its own, shows that of its tile
// in the lobby.
Ref<host::WebImageView> createMachinePicture(const SlotsMachineInfo& machine, Size size);

}  // namespace slots
