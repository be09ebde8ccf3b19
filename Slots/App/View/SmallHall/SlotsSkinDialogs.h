#pragma once

#include <functional>
#include <string>

namespace host {
class DownloadQueue;
}

namespace slots {

struct SlotsMachineInfo;

// What a hall asks about the downloaded skin of a machine.
void askToPauseDownload(const SlotsMachineInfo& machine);
void askToRemoveSkin(const SlotsMachineInfo& machine, std::function<void()> onRemoved);
// The same about a pack that came through another queue.
void askToRemovePack(host::DownloadQueue& queue, const std::string& name, std::function<void()> onRemoved);

}  // namespace slots
