#pragma once

#include "host/SharedInstance.h"
#include "host/packs/DownloadQueue.h"

namespace host {

// Downloads the packs of machines and themed worlds.
class SlotsResourcePackManager : public DownloadQueue, public SharedInstance<SlotsResourcePackManager> {
  public:
    bool isSkinDownload(const std::string& name, const std::string& version) const;
};

}  // namespace host
