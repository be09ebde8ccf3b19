#include "server/store/SaveFile.h"

#include <fcntl.h>
#include <fmt/format.h>
#include <unistd.h>

#include <cerrno>
#include <filesystem>
#include <fstream>
#include <iterator>
#include <system_error>

namespace server {

namespace files = std::filesystem;

namespace {

// True when all of `text` has reached the disk.
bool writeThrough(const std::string& path, const std::string& text) {
    int file = ::open(path.c_str(), O_WRONLY | O_CREAT | O_TRUNC, 0600);
    if (file < 0) return false;
    std::size_t done = 0;
    while (done < text.size()) {
        auto count = ::write(file, text.data() + done, text.size() - done);
        if (count <= 0) break;
        done += static_cast<std::size_t>(count);
    }
    bool whole = done == text.size() && ::fsync(file) == 0;
    return ::close(file) == 0 && whole;
}

}  // namespace

Json SaveFile::read() const {
    if (!keepsAnything()) return nullptr;
    errno = 0;
    std::ifstream stream(path_, std::ios::binary);
    if (!stream && errno == ENOENT) return nullptr;
    std::string text((std::istreambuf_iterator<char>(stream)), {});
    if (!stream) throw std::system_error(errno, std::generic_category(), path_ + " cannot be opened");
    Json content = Json::parse(text, nullptr, false);
    if (!content.is_discarded()) return content;
    setAside();
    return nullptr;
}

SaveFile::~SaveFile() {
    if (!worker_.joinable()) return;
    {
        std::lock_guard lock(mutex_);
        closing_ = true;
    }
    wake_.notify_one();
    worker_.join();
}

void SaveFile::write(const Json& content) {
    if (!keepsAnything()) return;
    {
        std::lock_guard lock(mutex_);
        // A name that is not UTF-8 must not keep everything else from being saved.
        waiting_ = content.dump(1, ' ', false, Json::error_handler_t::replace);
    }
    if (!worker_.joinable()) worker_ = std::thread([this] { work(); });
    wake_.notify_one();
}

void SaveFile::work() {
    std::unique_lock lock(mutex_);
    while (true) {
        wake_.wait(lock, [this] { return waiting_ || closing_; });
        if (!waiting_) return;
        std::string text = std::move(*waiting_);
        waiting_.reset();
        lock.unlock();
        replace(text);
        lock.lock();
    }
}

void SaveFile::replace(const std::string& text) {
    std::error_code error;
    files::create_directories(files::path(path_).parent_path(), error);
    std::string fresh = path_ + ".new";
    if (writeThrough(fresh, text))
        files::rename(fresh, path_, error);
    else
        error = std::make_error_code(std::errc::io_error);
    if (!error) return;
    fmt::print(stderr, "server: can't save {}: {}\n", path_, error.message());
    auto none = Failure::None;
    failure_.compare_exchange_strong(none, Failure::New);
}

void SaveFile::setAside() const {
    std::string kept = path_ + ".broken";
    std::error_code error;
    for (int number = 2; files::exists(kept, error); ++number)
        kept = fmt::format("{}.broken{}", path_, number);
    files::rename(path_, kept, error);
    fmt::print(stderr, "server: {} could not be read; it is kept as {}\n", path_, kept);
}

}  // namespace server
