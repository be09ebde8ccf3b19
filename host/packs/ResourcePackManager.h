#pragma once

#include "host/packs/DownloadQueue.h"

namespace host {

// Downloads packs that are neither skins nor worlds.
class ResourcePackManager : public DownloadQueue {
  public:
    using DownloadQueue::DownloadQueue;
    static ResourcePackManager& sharedInstance();

    bool isResourcePackDownloaded(const engine::Ref<ResourcePack>& pack) const;
};

}  // namespace host
