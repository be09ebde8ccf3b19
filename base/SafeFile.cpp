#include "base/SafeFile.h"

#include <fcntl.h>
#include <unistd.h>

#include <filesystem>

namespace base {
namespace fs = std::filesystem;
namespace {

// Returns whether all of `text` has reached the disk.
bool writeThrough(const std::string& path, std::string_view text) {
    const int file = ::open(path.c_str(), O_WRONLY | O_CREAT | O_TRUNC | O_CLOEXEC, 0600);
    if (file < 0) return false;
    while (!text.empty()) {
        const ssize_t written = ::write(file, text.data(), text.size());
        if (written <= 0) break;
        text.remove_prefix(static_cast<std::size_t>(written));
    }
    const bool isWhole = text.empty() && ::fsync(file) == 0;
    return ::close(file) == 0 && isWhole;
}

}  // namespace

std::error_code writeFileSafely(const std::string& path, std::string_view text) {
    std::error_code error;
    fs::create_directories(fs::path(path).parent_path(), error);
    const std::string temporaryPath = path + ".new";
    if (!writeThrough(temporaryPath, text)) return std::make_error_code(std::errc::io_error);
    fs::rename(temporaryPath, path, error);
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
