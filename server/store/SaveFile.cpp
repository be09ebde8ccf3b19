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

std::string SavedGame::pathOf(const std::string& part) const {
    return part.empty() ? path_ : files::path(path_).replace_extension(part + ".json").string();
}

Json SavedGame::read(const std::string& part) const {
    if (!keepsAnything()) return nullptr;
    const std::string path = pathOf(part);
    errno = 0;
    std::ifstream stream(path, std::ios::binary);
    if (!stream && errno == ENOENT) return nullptr;
    std::string text((std::istreambuf_iterator<char>(stream)), {});
    if (!stream) throw std::system_error(errno, std::generic_category(), path + " cannot be opened");
    Json content = Json::parse(text, nullptr, false);
    if (!content.is_discarded()) return content;
    setAside(part);
    return nullptr;
}

SavedGame::~SavedGame() {
    if (!worker_.joinable()) return;
    {
        std::lock_guard lock(mutex_);
        retry();
        closing_ = true;
    }
    wake_.notify_one();
    worker_.join();
}

void SavedGame::write(const Json& content, const std::string& part) {
    if (!keepsAnything()) return;
    {
        std::lock_guard lock(mutex_);
        retry();
        const std::string path = pathOf(part);
        std::erase_if(waiting_, [&](const Version& older) { return older.path == path; });
        // A name that is not UTF-8 must not keep everything else from being saved.
        waiting_.push_back({path, content.dump(1, ' ', false, Json::error_handler_t::replace)});
    }
    if (!worker_.joinable()) worker_ = std::thread([this] { work(); });
    wake_.notify_one();
}

void SavedGame::work() {
    std::unique_lock lock(mutex_);
    while (true) {
        wake_.wait(lock, [this] { return !waiting_.empty() || closing_; });
        if (waiting_.empty()) return;
        const Version version = std::move(waiting_.front());
        waiting_.erase(waiting_.begin());
        lock.unlock();
        const bool isWritten = replace(version);
        lock.lock();
        if (!isWritten && !isWaiting(version.path)) failed_.push_back(version);
        auto told = Failure::Told;
        if (isWritten && failed_.empty() && waiting_.empty())
            failure_.compare_exchange_strong(told, Failure::None);
    }
}

void SavedGame::retry() {
    waiting_.insert(waiting_.begin(), failed_.begin(), failed_.end());
    failed_.clear();
}

bool SavedGame::isWaiting(const std::string& path) const {
    return std::ranges::any_of(waiting_, [&](const Version& version) { return version.path == path; });
}

bool SavedGame::replace(const Version& version) {
    const std::error_code error = base::writeFileSafely(version.path, version.text);
    if (!error) return true;
    std::fprintf(stderr, "server: can't save %s: %s\n", version.path.c_str(), error.message().c_str());
    auto none = Failure::None;
    failure_.compare_exchange_strong(none, Failure::New);
    return false;
}

void SavedGame::setAside(const std::string& part) const {
    const std::string path = pathOf(part);
    if (std::error_code error; !files::exists(path, error)) return;
    const std::string kept = base::setFileAside(path);
    std::fprintf(stderr, "server: %s belongs to no game that could be read; it is kept as %s\n", path.c_str(),
                 kept.c_str());
}

}  // namespace server
