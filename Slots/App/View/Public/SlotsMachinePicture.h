#pragma once

#include "Common/Prelude.h"
#include "host/widget/WebImageView.h"

namespace slots {

struct SlotsMachineInfo;

// The picture of a machine for pop-ups, fitted into that size. The lobby's tile stands in for one that is
// not there.
Ref<host::WebImageView> createMachinePicture(const SlotsMachineInfo& machine, Size size);

}  // namespace slots
