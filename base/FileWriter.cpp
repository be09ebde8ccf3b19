#include "base/FileWriter.h"

#include <algorithm>
#include <iterator>
#include <utility>

#include "base/SafeFile.h"

namespace base {

FileWriter::~FileWriter() {
    if (!thread_.joinable()) return;
    {
        const std::lock_guard lock(mutex_);
        isClosing_ = true;
    }
    wake_.notify_one();
    thread_.join();
}

void FileWriter::write(const std::string& path, std::string text) {
    {
        const std::lock_guard lock(mutex_);
        std::erase_if(unwritten_, [&](const Version& older) { return older.path == path; });
        unwritten_.push_back({path, std::move(text)});
        hasNew_ = true;
    }
    if (!thread_.joinable()) thread_ = std::thread([this] { run(); });
    wake_.notify_one();
}

void FileWriter::run() {
    std::unique_lock lock(mutex_);
    for (bool isLast = false; !isLast;) {
        wake_.wait(lock, [this] { return hasNew_ || isClosing_; });
        isLast = isClosing_;
        hasNew_ = false;
        auto failed = std::exchange(unwritten_, {});
        lock.unlock();
        std::erase_if(failed, [this](const Version& version) { return writeVersion(version); });
        auto reported = Failure::Reported;
        if (failed.empty()) failure_.compare_exchange_strong(reported, Failure::None);
        lock.lock();
        for (Version& newer : std::exchange(unwritten_, std::move(failed))) {
            std::erase_if(unwritten_, [&](const Version& older) { return older.path == newer.path; });
            unwritten_.push_back(std::move(newer));
        }
    }
}

bool FileWriter::writeVersion(const Version& version) {
    const std::error_code error = writeFileSafely(version.path, version.text);
    if (!error) return true;
    onFailure_(version.path, error);
    auto none = Failure::None;
    failure_.compare_exchange_strong(none, Failure::New);
    return false;
}

}  // namespace base
