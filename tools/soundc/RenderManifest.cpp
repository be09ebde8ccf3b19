#include "tools/soundc/RenderManifest.h"

#include <fmt/format.h>

#include <cstdint>
#include <fstream>

namespace soundc {

namespace fs = std::filesystem;

namespace {

const char* const FILE_NAME = "sounds.txt";

std::string fingerprint(const std::string& text) {
    std::uint64_t hash = 14695981039346656037u;  // FNV-1a
    for (unsigned char c : text) hash = (hash ^ c) * 1099511628211u;
    return fmt::format("{:016x}", hash);
}

}  // namespace

Catalogue::Catalogue(fs::path folder) : folder_(std::move(folder)) {
    std::ifstream in(folder_ / FILE_NAME);
    for (std::string mark, path; in >> mark >> path;) before_[path] = mark;
}

bool Catalogue::isCurrent(const std::string& path, const std::string& score) const {
    const auto known = before_.find(path);
    return known != before_.end() && known->second == fingerprint(score) && fs::exists(folder_ / path);
}

void Catalogue::add(const std::string& path, const std::string& score) {
    const std::lock_guard lock(door_);
    now_[path] = fingerprint(score);
}

void Catalogue::dropOthers() {
    for (const auto& [path, mark] : before_) {
        if (!now_.contains(path)) fs::remove(folder_ / path);
    }
}

void Catalogue::save() const {
    std::ofstream out(folder_ / FILE_NAME);
    for (const auto& [path, mark] : now_) out << mark << ' ' << path << '\n';
}

}  // namespace soundc
