#pragma once

#include "host/SharedInstance.h"
#include "host/packs/DownloadQueue.h"

namespace host {

// Downloads packs other than those of machines and themed worlds, such as other games.
class ResourcePackManager : public DownloadQueue, public SharedInstance<ResourcePackManager> {
  public:
    bool isResourcePackDownloaded(const engine::Ref<ResourcePack>& pack) const;
};

}  // namespace host
