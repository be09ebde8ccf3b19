#include "base/SafeFile.h"

#include <fcntl.h>
#include <unistd.h>

#include <cerrno>
#include <filesystem>

namespace base {
namespace fs = std::filesystem;
namespace {

std::error_code lastError() {
    return {errno, std::generic_category()};
}

// Creates or replaces the file, and waits until all of `text` has reached the disk.
std::error_code writeThrough(const std::string& path, std::string_view text) {
    const int file = ::open(path.c_str(), O_WRONLY | O_CREAT | O_TRUNC | O_CLOEXEC, 0600);
    if (file < 0) return lastError();
    std::error_code error;
    while (!text.empty() && !error) {
        const ssize_t written = ::write(file, text.data(), text.size());
        if (written < 0)
            error = lastError();
        else
            text.remove_prefix(static_cast<std::size_t>(written));
    }
    if (!error && ::fsync(file) != 0) error = lastError();
    if (::close(file) != 0 && !error) error = lastError();
    return error;
}

}  // namespace

std::error_code writeFileSafely(const std::string& path, std::string_view text) {
    std::error_code error;
    fs::create_directories(fs::path(path).parent_path(), error);
    const std::string temporaryPath = path + ".new";
    error = writeThrough(temporaryPath, text);
    if (!error) fs::rename(temporaryPath, path, error);
    return error;
}

std::string setFileAside(const std::string& path) {
    std::string kept = path + ".broken";
    std::error_code failed;
    for (int number = 2; fs::exists(kept, failed); ++number) kept = path + ".broken" + std::to_string(number);
    fs::rename(path, kept, failed);
    return kept;
}

}  // namespace base
