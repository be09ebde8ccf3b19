#include "server/store/SaveFile.h"

#include <cerrno>
#include <cstdio>
#include <filesystem>
#include <fstream>
#include <iterator>
#include <system_error>
#include <utility>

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
        isClosing_ = true;
    }
    wake_.notify_one();
    worker_.join();
}

void SaveFile::write(const Json& content, const std::string& part) {
    if (!isEnabled()) return;
    {
        std::lock_guard lock(mutex_);
        // Invalid UTF-8 in a name is replaced, as it must not prevent saving.
        unwritten_[part] = content.dump(1, ' ', false, Json::error_handler_t::replace);
        hasNew_ = true;
    }
    if (!worker_.joinable()) worker_ = std::thread([this] { runWorker(); });
    wake_.notify_one();
}

void SaveFile::runWorker() {
    std::unique_lock lock(mutex_);
    for (bool isLast = false; !isLast;) {
        wake_.wait(lock, [this] { return hasNew_ || isClosing_; });
        isLast = isClosing_;
        hasNew_ = false;
        Versions versions = std::exchange(unwritten_, {});
        lock.unlock();
        std::erase_if(versions, [this](const auto& file) { return writeFile(file.first, file.second); });
        auto reported = Failure::Reported;
        if (versions.empty()) failure_.compare_exchange_strong(reported, Failure::None);
        lock.lock();
        unwritten_.merge(versions);  // keeps newer versions
    }
}

bool SaveFile::writeFile(const std::string& part, const std::string& text) {
    const std::string path = pathOf(part);
    const std::error_code error = base::writeFileSafely(path, text);
    if (!error) return true;
    std::fprintf(stderr, "server: cannot save %s: %s\n", path.c_str(), error.message().c_str());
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
