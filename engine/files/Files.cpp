/*
 * Maps relative paths to regular files below the search roots and reads them whole. `read` relies
 * on `resolve`, so it accepts the same paths.
 */
#include "engine/files/Files.h"

#include <filesystem>
#include <fstream>
#include <sstream>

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
}  // namespace

std::string Files::resolve(const std::string& path) const {
    if (path.empty() || !staysBelowRoot(path)) return "";
    for (const auto& root : roots_) {
        const fs::path full = fs::path(root) / path;
        // With an error code the check doesn't throw, and a root that cannot be examined is passed
        // over.
        std::error_code ignored;
        if (fs::is_regular_file(full, ignored)) return full.string();
    }
    return "";
}

std::optional<std::string> Files::read(const std::string& path) const {
    const std::string full = resolve(path);
    if (full.empty()) return std::nullopt;
    std::ifstream file(full, std::ios::binary);
    std::ostringstream text;
    text << file.rdbuf();
    // Checks `file`, not `text`: inserting an empty file sets the fail bit of `text`, though the
    // result "" is valid.
    if (!file) return std::nullopt;
    return std::move(text).str();
}

}  // namespace engine
