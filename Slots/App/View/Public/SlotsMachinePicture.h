#pragma once

#include "Common/Prelude.h"
#include "host/widget/WebImageView.h"

namespace slots {

struct SlotsMachineInfo;

// Creates the picture of a machine for pop-ups, scaled to fit `size`. If there is none, it shows the lobby's
// tile.
Ref<host::WebImageView> createMachinePicture(const SlotsMachineInfo& machine, Size size);

}  // namespace slots
