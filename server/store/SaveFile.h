#pragma once

#include <atomic>
#include <condition_variable>
#include <mutex>
#include <string>
#include <thread>
#include <vector>

#include "server/Protocol.h"

namespace server {

// A JSON file, and others beside it for parts that are large and seldom change. Each is whole at every
// moment: a new version is written beside it, forced to the disk, and takes its place in one step. Disks take
// their time for that, so a thread of its own does it; the game never waits. What did not reach the disk is
// tried again with whatever is written next. A file that can't be read is set aside, never overwritten.
class SaveFile {
  public:
    // An empty path keeps nothing.
    explicit SaveFile(std::string path) : path_(std::move(path)) {}
    ~SaveFile();  // returns when the last version is on the disk

    bool isEnabled() const { return !path_.empty(); }

    // null when there is no file, or none that makes sense. Throws when there is one that this user may
    // not read: it is somebody's game, and no new one may take its place.
    Json read(const std::string& part = "") const;

    // Soon replaces the file, but not before what was written earlier. Of versions that come faster than the
    // disk only the newest is written.
    void write(const Json& content, const std::string& part = "");

    // A version did not reach the disk. Told once, until all is there again.
    bool takeFailure() {
        auto fresh = Failure::New;
        return failure_.compare_exchange_strong(fresh, Failure::Reported);
    }

    // Keeps the present file, if there is one, under another name, for what it may still hold.
    void moveAside(const std::string& part = "") const;

  private:
    struct PendingWrite {
        std::string path, text;
    };

    std::string pathOf(const std::string& part) const;  // "server.json", "server.races.json"
    void runWorker();
    bool writeFile(const PendingWrite& version);
    void requeueFailed();
    bool isQueued(const std::string& path) const;

    std::string path_;
    std::mutex mutex_;
    std::condition_variable wake_;
    std::vector<PendingWrite> queue_;  // the oldest first
    std::vector<PendingWrite> failed_;
    bool isClosing_ = false;
    enum class Failure { None, New, Reported };
    std::atomic<Failure> failure_ = Failure::None;
    std::thread worker_;
};

}  // namespace server
