#pragma once

#include <atomic>
#include <condition_variable>
#include <functional>
#include <mutex>
#include <string>
#include <system_error>
#include <thread>
#include <vector>

namespace base {

// Replaces files with writeFileSafely() on a thread of its own, so that the game runs on meanwhile. A newer
// version of a file replaces one that is still unwritten. Files are written in the order of their latest
// versions. A version that could not be written is tried again with the next one.
class FileWriter {
  public:
    using FailureHandler = std::function<void(const std::string& path, const std::error_code& error)>;

    // onFailure is called on the writing thread.
    explicit FileWriter(FailureHandler onFailure) : onFailure_(std::move(onFailure)) {}
    ~FileWriter();  // tries to write the unwritten versions first
    FileWriter(const FileWriter&) = delete;
    FileWriter& operator=(const FileWriter&) = delete;

    void write(const std::string& path, std::string text);

    // Returns true once after a version could not be written, and again only after all files were written in
    // between.
    bool takeFailure() {
        auto expected = Failure::New;
        return failure_.compare_exchange_strong(expected, Failure::Reported);
    }

  private:
    struct Version {
        std::string path, text;
    };

    void run();
    bool writeVersion(const Version& version);

    const FailureHandler onFailure_;
    std::mutex mutex_;
    std::condition_variable wake_;
    std::vector<Version> unwritten_;  // also those that could not be written
    bool hasNew_ = false;             // whether the thread has to write them now
    bool isClosing_ = false;
    enum class Failure { None, New, Reported };
    std::atomic<Failure> failure_ = Failure::None;
    std::thread thread_;  // started by the first write()
};

}  // namespace base
