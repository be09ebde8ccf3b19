#pragma once

#include <functional>
#include <map>
#include <string>
#include <vector>

#include "host/packs/ResourcePack.h"

namespace host {

// Fetches packs one after another. All art ships with the program, so that a download only takes its time and
// then marks the version as present.
class DownloadQueue {
  public:
    struct Listener {
        std::function<void(const std::string& name)> success;
        std::function<void(const std::string& name, const std::string& text)> error;
        std::function<void(const std::string& name, int percent)> progress;
    };
    using Packs = std::vector<engine::Ref<ResourcePack>>;

    explicit DownloadQueue(Listener listener) : listener_(std::move(listener)) {}

    // A name that is there already is not added again.
    void addResourcePack(const engine::Ref<ResourcePack>& pack);
    void start() { isRunning_ = true; }
    // Takes the pack out of the queue and reports it through the error handler. Asked for again, it goes on
    // from where it was.
    void stopDownloadingResourcePack(const std::string& name);
    // The pack on its way fails; the ones behind it go on.
    void connectionLost();
    // Deletes the pack from this device.
    void removeResourcePack(const std::string& name);

    bool isResourcePackDownloading(const engine::Ref<ResourcePack>& pack) const;
    bool isResourcePackInDownloadList(const engine::Ref<ResourcePack>& pack) const;
    engine::Ref<ResourcePack> getDownloadingResourcePack() const { return active_; }
    const Packs& getResourcePackList() const { return queue_; }

    void update(double dt);

  private:
    void next();

    Listener listener_;
    Packs queue_;
    struct Failure {
        std::string name;
        std::string text;
    };
    std::vector<Failure> failures_;                  // reported in the next frame
    std::map<std::string, double> stoppedProgress_;  // of 1
    engine::Ref<ResourcePack> active_;
    double elapsed_ = 0;
    double duration_ = 0;
    int percent_ = 0;
    bool isRunning_ = false;
};

}  // namespace host
