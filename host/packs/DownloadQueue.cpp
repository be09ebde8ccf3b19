#include "host/packs/DownloadQueue.h"

#include <algorithm>

#include "engine/Engine.h"
#include "host/packs/ResourceUserDefault.h"

namespace host {

namespace {

constexpr double MIN_SECONDS = 3;
constexpr double MAX_SECONDS = 8;

DownloadQueue::Packs::const_iterator findByName(const DownloadQueue::Packs& packs, const std::string& name) {
    return std::find_if(packs.begin(), packs.end(),
                        [&](const engine::Ref<ResourcePack>& pack) { return pack->getName() == name; });
}

// Reports a failed download later, as the caller may still be changing the queue.
void postFailure(const std::string& name, const char* text) {
    engine::Engine::get().director().defer([=] { events().post(DownloadFailed{name, text}); });
}

}  // namespace

void DownloadQueue::addResourcePack(const engine::Ref<ResourcePack>& pack) {
    if (!pack || isResourcePackDownloading(pack) || isResourcePackInDownloadList(pack)) return;
    queue_.push_back(pack);
}

void DownloadQueue::stopDownloadingResourcePack(const std::string& name) {
    const auto found = findByName(queue_, name);
    if (found != queue_.end()) {
        queue_.erase(found);
    } else if (active_ && active_->getName() == name) {
        stoppedProgress_[name] = elapsed_ / duration_;
        active_.reset();
    } else {
        return;
    }
    postFailure(name, "stopped");
}

void DownloadQueue::connectionLost() {
    if (const auto pack = std::exchange(active_, nullptr)) postFailure(pack->getName(), "connection lost");
}

void DownloadQueue::removeResourcePack(const std::string& name) {
    stopDownloadingResourcePack(name);
    stoppedProgress_.erase(name);
    ResourceUserDefault::sharedInstance().setDownloadedVersion(name, "");
}

bool DownloadQueue::isResourcePackDownloading(const engine::Ref<ResourcePack>& pack) const {
    return pack && active_ && active_->getName() == pack->getName();
}

bool DownloadQueue::isResourcePackInDownloadList(const engine::Ref<ResourcePack>& pack) const {
    return pack && findByName(queue_, pack->getName()) != queue_.end();
}

void DownloadQueue::update(double dt) {
    if (!active_ && isRunning_) next();
    if (!active_) return;

    elapsed_ += dt;
    const int percent = std::min(100, static_cast<int>(100 * elapsed_ / duration_));
    if (percent != percent_) {
        percent_ = percent;
        events().post(DownloadProgressed{active_->getName(), percent});
    }
    // Checks `active_` again, as a listener may have stopped the download.
    if (!active_ || elapsed_ < duration_) return;
    const auto pack = std::exchange(active_, nullptr);
    ResourceUserDefault::sharedInstance().setDownloadedVersion(pack->getName(), pack->getVersion());
    events().post(DownloadSucceeded{pack->getName()});
}

void DownloadQueue::next() {
    if (queue_.empty()) return;
    active_ = queue_.front();
    queue_.erase(queue_.begin());
    percent_ = 0;
    duration_ = engine::Engine::get().random().real(MIN_SECONDS, MAX_SECONDS);
    const auto stopped = stoppedProgress_.extract(active_->getName());
    elapsed_ = stopped ? stopped.mapped() * duration_ : 0;
}

}  // namespace host
