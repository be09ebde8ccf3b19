#pragma once

#include <functional>
#include <string>

namespace host {
class DownloadQueue;
}

namespace slots {

struct SlotsMachineInfo;

// What a hall asks about the downloaded skin of a machine.
void confirmPauseDownload(const SlotsMachineInfo& machine);
void confirmRemoveSkin(const SlotsMachineInfo& machine, std::function<void()> onRemoved);
// The same about a pack that came through another queue.
void confirmRemovePack(host::DownloadQueue& queue, const std::string& name, std::function<void()> onRemoved);

}  // namespace slots
