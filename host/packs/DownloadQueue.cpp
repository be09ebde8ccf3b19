#include "host/packs/DownloadQueue.h"

#include <algorithm>

#include "engine/Engine.h"
#include "host/packs/ResourceUserDefault.h"

namespace host {

namespace {

constexpr double SHORTEST = 3;  // seconds
constexpr double LONGEST = 8;

DownloadQueue::Packs::const_iterator findByName(const DownloadQueue::Packs& packs, const std::string& name) {
    return std::find_if(packs.begin(), packs.end(),
                        [&](const engine::Ref<ResourcePack>& pack) { return pack->getName() == name; });
}

}  // namespace

void DownloadQueue::addResourcePack(const engine::Ref<ResourcePack>& pack) {
    if (!pack || isResourcePackDownloading(pack) || isResourcePackInDownloadList(pack)) return;
    waiting_.push_back(pack);
}

void DownloadQueue::stopDownloadingResourcePack(const std::string& name) {
    const auto found = findByName(waiting_, name);
    if (found != waiting_.end()) {
        waiting_.erase(found);
    } else if (current_ && current_->getName() == name) {
        stoppedAt_[name] = elapsed_ / duration_;
        current_.reset();
    } else {
        return;
    }
    failures_.push_back({name, "stopped"});
}

void DownloadQueue::connectionLost() {
    if (const auto pack = std::exchange(current_, nullptr))
        failures_.push_back({pack->getName(), "connection lost"});
}

void DownloadQueue::removeResourcePack(const std::string& name) {
    stopDownloadingResourcePack(name);
    stoppedAt_.erase(name);
    ResourceUserDefault::sharedInstance().setDownloadedVersion(name, "");
}

bool DownloadQueue::isResourcePackDownloading(const engine::Ref<ResourcePack>& pack) const {
    return pack && current_ && current_->getName() == pack->getName();
}

bool DownloadQueue::isResourcePackInDownloadList(const engine::Ref<ResourcePack>& pack) const {
    return pack && findByName(waiting_, pack->getName()) != waiting_.end();
}

void DownloadQueue::update(double dt) {
    for (const Failure& failure : std::exchange(failures_, {})) listener_.error(failure.name, failure.text);
    if (!current_ && running_) next();
    if (!current_) return;

    elapsed_ += dt;
    const int percent = std::min(100, static_cast<int>(100 * elapsed_ / duration_));
    if (percent != percent_) {
        percent_ = percent;
        listener_.progress(current_->getName(), percent);
    }
    if (!current_ || elapsed_ < duration_) return;  // the hall may have stopped it just now
    const auto pack = std::exchange(current_, nullptr);
    ResourceUserDefault::sharedInstance().setDownloadedVersion(pack->getName(), pack->getVersion());
    listener_.success(pack->getName());
}

void DownloadQueue::next() {
    if (waiting_.empty()) return;
    current_ = waiting_.front();
    waiting_.erase(waiting_.begin());
    percent_ = 0;
    duration_ = engine::Engine::get().random().real(SHORTEST, LONGEST);
    const auto stopped = stoppedAt_.extract(current_->getName());
    elapsed_ = stopped ? stopped.mapped() * duration_ : 0;
}

}  // namespace host
