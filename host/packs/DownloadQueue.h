#pragma once

#include <map>
#include <string>
#include <vector>

#include "host/HostEvents.h"
#include "host/packs/ResourcePack.h"

namespace host {

// Downloads packs one after another. All art is installed with the program, so a download is only simulated:
// after some seconds it marks the version of the pack as present.
class DownloadQueue {
  public:
    using Packs = std::vector<engine::Ref<ResourcePack>>;

    // Adds a pack unless it is queued or downloading already.
    void addResourcePack(const engine::Ref<ResourcePack>& pack);
    void start() { isRunning_ = true; }
    // Stops the download of the pack, or removes it from the queue, and posts DownloadFailed. A later
    // download of the same pack continues from its progress.
    void stopDownloadingResourcePack(const std::string& name);
    // Fails the current download. Queued packs stay queued.
    void connectionLost();
    // Deletes the pack from the device.
    void removeResourcePack(const std::string& name);

    bool isResourcePackDownloading(const engine::Ref<ResourcePack>& pack) const;
    bool isResourcePackInDownloadList(const engine::Ref<ResourcePack>& pack) const;
    engine::Ref<ResourcePack> getDownloadingResourcePack() const { return active_; }
    const Packs& getResourcePackList() const { return queue_; }

    void update(double dt);

  private:
    void next();

    Packs queue_;
    std::map<std::string, double> stoppedProgress_;  // 0 to 1, by pack name
    engine::Ref<ResourcePack> active_;
    double elapsed_ = 0;
    double duration_ = 0;
    int percent_ = 0;
    bool isRunning_ = false;
};

}  // namespace host
