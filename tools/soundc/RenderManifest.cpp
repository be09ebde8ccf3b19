/*
 * Compares the fingerprints saved by the last run with the current scores and writes a new list.
 * The constructor fills previous_, add() and setRendered() fill current_, and removeStale()
 * deletes what only previous_ lists, so every add() must come before it.
 */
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

RenderManifest::RenderManifest(fs::path folder) : folder_(std::move(folder)) {
    std::ifstream in(folder_ / FILE_NAME);
    for (std::string hash, path; in >> hash >> path;) previous_[path] = hash;
}

bool RenderManifest::add(const std::string& path, const std::string& score) {
    const auto known = previous_.find(path);
    const bool isCurrent =
        known != previous_.end() && known->second == fingerprint(score) && fs::exists(folder_ / path);
    // The word can never equal a fingerprint of 16 hex digits, so a sound saved in this state is
    // rendered again next time.
    current_[path] = isCurrent ? known->second : "outdated";
    return isCurrent;
}

void RenderManifest::setRendered(const std::string& path, const std::string& score) {
    // Only this method locks, so no other may use current_ while threads still report files.
    const std::lock_guard lock(mutex_);
    current_[path] = fingerprint(score);
}

void RenderManifest::removeStale() {
    for (const auto& [path, hash] : previous_) {
        if (!current_.contains(path)) fs::remove(folder_ / path);
    }
}

void RenderManifest::save() const {
    std::ofstream out(folder_ / FILE_NAME);
    for (const auto& [path, hash] : current_) out << hash << ' ' << path << '\n';
}

}  // namespace soundc
