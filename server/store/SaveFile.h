#pragma once

#include <atomic>
#include <condition_variable>
#include <functional>
#include <map>
#include <mutex>
#include <string>
#include <thread>

#include "server/Protocol.h"

namespace server {

// A JSON file, with separate files for large parts that seldom change. Each file is replaced atomically: a
// new version is written beside it, flushed to the disk and renamed. A worker thread does this, so the game
// never waits for the disk.
//
// Failed versions are written again with the next one. A file that can't be parsed is moved aside, never
// overwritten.
class SaveFile {
  public:
    // With an empty path nothing is saved.
    explicit SaveFile(std::string path) : path_(std::move(path)) {}
    ~SaveFile();  // waits until all versions are written

    bool isEnabled() const { return !path_.empty(); }

    // Returns null if there is no valid file. Throws if the file exists but can't be opened: it holds the
    // player's game, which must not be replaced by a new one.
    Json read(const std::string& part = "") const;

    // Hands a new version of the file to the worker. Parts are written before the main file.
    void write(const Json& content, const std::string& part = "");

    // Returns true once after a version could not be written, and again only after all files were written in
    // between.
    bool takeFailure() {
        auto expected = Failure::New;
        return failure_.compare_exchange_strong(expected, Failure::Reported);
    }

    // Renames the current file, if there is one, so that its content is not lost.
    void moveAside(const std::string& part = "") const;

  private:
    // Texts of files by part, the main file ("") last.
    using Versions = std::map<std::string, std::string, std::greater<>>;

    std::string pathOf(const std::string& part) const;  // "server.json", "server.races.json"
    void runWorker();
    bool writeFile(const std::string& part, const std::string& text);

    std::string path_;
    std::mutex mutex_;
    std::condition_variable wake_;
    Versions unwritten_;   // also those that could not be written
    bool hasNew_ = false;  // whether the worker has to write them now
    bool isClosing_ = false;
    enum class Failure { None, New, Reported };
    std::atomic<Failure> failure_ = Failure::None;
    std::thread worker_;
};

}  // namespace server
