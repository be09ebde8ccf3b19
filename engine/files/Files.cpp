#include "engine/files/Files.h"

#include <fcntl.h>
#include <unistd.h>

#include <filesystem>
#include <fstream>
#include <set>
#include <sstream>

#include "engine/base/Log.h"

namespace engine {
namespace fs = std::filesystem;
namespace {
bool staysBelowRoot(const fs::path& path) {
    if (path.is_absolute()) return false;
    for (const auto& part : path) {
        if (part == "..") return false;
    }
    return true;
}

bool writeAll(int file, std::string_view text) {
    while (!text.empty()) {
        const ssize_t written = ::write(file, text.data(), text.size());
        if (written <= 0) return false;
        text.remove_prefix(static_cast<std::size_t>(written));
    }
    return ::fsync(file) == 0;
}
}  // namespace

std::string Files::resolve(const std::string& path) const {
    if (path.empty() || !staysBelowRoot(path)) return "";
    for (const auto& root : roots_) {
        const fs::path full = fs::path(root) / path;
        std::error_code ignored;
        if (fs::is_regular_file(full, ignored)) return full.string();
    }
    return "";
}

std::vector<std::string> Files::list(const std::string& folder) const {
    std::set<std::string> found;
    if (!staysBelowRoot(folder)) return {};
    for (const auto& root : roots_) {
        std::error_code ignored;
        for (const auto& entry : fs::directory_iterator(fs::path(root) / folder, ignored)) {
            if (entry.is_regular_file(ignored)) found.insert(fs::path(folder) / entry.path().filename());
        }
    }
    return {found.begin(), found.end()};
}

std::optional<std::string> Files::read(const std::string& path) const {
    const std::string full = resolve(path);
    if (full.empty()) return std::nullopt;
    std::ifstream file(full, std::ios::binary);
    std::ostringstream text;
    text << file.rdbuf();
    if (!file) return std::nullopt;
    return std::move(text).str();
}

bool writeFileSafely(const std::string& path, const std::string& text) {
    std::error_code ignored;
    const fs::path folder = fs::path(path).parent_path();
    if (!folder.empty()) fs::create_directories(folder, ignored);

    const std::string fresh = path + ".new";
    const int file = ::open(fresh.c_str(), O_WRONLY | O_CREAT | O_TRUNC | O_CLOEXEC, 0600);
    const bool written = file >= 0 && writeAll(file, text);
    if (file >= 0) ::close(file);
    if (written && ::rename(fresh.c_str(), path.c_str()) == 0) return true;
    Log::error("cannot write " + path);
    return false;
}

}  // namespace engine
