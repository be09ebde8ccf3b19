#include "server/store/SaveFile.h"

#include <algorithm>
#include <cerrno>
#include <cstdio>
#include <filesystem>
#include <fstream>
#include <iterator>
#include <system_error>

#include "base/SafeFile.h"

namespace server {

namespace files = std::filesystem;

std::string SaveFile::pathOf(const std::string& part) const {
    return part.empty() ? path_ : files::path(path_).replace_extension(part + ".json").string();
}

Json SaveFile::read(const std::string& part) const {
    if (!isEnabled()) return nullptr;
    const std::string path = pathOf(part);
    errno = 0;
    std::ifstream stream(path, std::ios::binary);
    if (!stream && errno == ENOENT) return nullptr;
    std::string text((std::istreambuf_iterator<char>(stream)), {});
    if (!stream) throw std::system_error(errno, std::generic_category(), "cannot open saved game " + path);
    Json content = Json::parse(text, nullptr, false);
    if (!content.is_discarded()) return content;
    moveAside(part);
    return nullptr;
}

SaveFile::~SaveFile() {
    if (!worker_.joinable()) return;
    {
        std::lock_guard lock(mutex_);
        requeueFailed();
        isClosing_ = true;
    }
    wake_.notify_one();
    worker_.join();
}

void SaveFile::write(const Json& content, const std::string& part) {
    if (!isEnabled()) return;
    {
        std::lock_guard lock(mutex_);
        requeueFailed();
        const std::string path = pathOf(part);
        std::erase_if(queue_, [&](const PendingWrite& older) { return older.path == path; });
        // Invalid UTF-8 in a name is replaced, as it must not prevent saving.
        queue_.push_back({path, content.dump(1, ' ', false, Json::error_handler_t::replace)});
    }
    if (!worker_.joinable()) worker_ = std::thread([this] { runWorker(); });
    wake_.notify_one();
}

void SaveFile::runWorker() {
    std::unique_lock lock(mutex_);
    while (true) {
        wake_.wait(lock, [this] { return !queue_.empty() || isClosing_; });
        if (queue_.empty()) return;
        const PendingWrite version = std::move(queue_.front());
        queue_.erase(queue_.begin());
        lock.unlock();
        const bool isWritten = writeFile(version);
        lock.lock();
        if (!isWritten && !isQueued(version.path)) failed_.push_back(version);
        auto reported = Failure::Reported;
        if (isWritten && failed_.empty() && queue_.empty())
            failure_.compare_exchange_strong(reported, Failure::None);
    }
}

void SaveFile::requeueFailed() {
    queue_.insert(queue_.begin(), failed_.begin(), failed_.end());
    failed_.clear();
}

bool SaveFile::isQueued(const std::string& path) const {
    return std::ranges::any_of(queue_, [&](const PendingWrite& version) { return version.path == path; });
}

bool SaveFile::writeFile(const PendingWrite& version) {
    const std::error_code error = base::writeFileSafely(version.path, version.text);
    if (!error) return true;
    std::fprintf(stderr, "server: cannot save %s: %s\n", version.path.c_str(), error.message().c_str());
    auto none = Failure::None;
    failure_.compare_exchange_strong(none, Failure::New);
    return false;
}

void SaveFile::moveAside(const std::string& part) const {
    const std::string path = pathOf(part);
    if (std::error_code error; !files::exists(path, error)) return;
    const std::string kept = base::setFileAside(path);
    std::fprintf(stderr, "server: cannot restore %s, continuing without it; the file is now %s\n",
                 path.c_str(), kept.c_str());
}

}  // namespace server
