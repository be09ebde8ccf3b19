#pragma once

#include <functional>

namespace slots {

struct SlotsMachineInfo;

// What a hall asks about the downloaded skin of a machine.
void askToPauseDownload(const SlotsMachineInfo& machine);
void askToRemoveSkin(const SlotsMachineInfo& machine, std::function<void()> onRemoved);

}  // namespace slots
