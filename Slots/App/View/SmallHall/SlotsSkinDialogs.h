#pragma once

#include <functional>
#include <string>

#include "Common/Prelude.h"

namespace host {
class DownloadQueue;
}

namespace slots {

struct SlotsMachineInfo;

// Makes a node take taps and long presses, in place of its onTap().
void handlePresses(Node& node, std::function<void()> onTap, std::function<void()> onLongPress);

// Confirmation dialogs for the download of a machine's pictures and sounds (its "skin").
void confirmPauseDownload(const SlotsMachineInfo& machine);
void confirmRemoveSkin(const SlotsMachineInfo& machine, std::function<void()> onRemoved);
// Asks whether to remove a pack from a download queue.
void confirmRemovePack(host::DownloadQueue& queue, const std::string& name, std::function<void()> onRemoved);

}  // namespace slots
