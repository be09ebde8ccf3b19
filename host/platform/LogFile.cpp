#include "host/platform/LogFile.h"

#include <fmt/chrono.h>

#include <cstdio>
#include <ctime>
#include <filesystem>

namespace host {

LogFile::LogFile(const std::string& folder) {
    if (folder.empty()) return;
    namespace fs = std::filesystem;
    std::error_code ignored;  // without a writable folder, the game runs without a log
    const fs::path path = fs::path(folder) / "slots.log";
    fs::rename(path, fs::path(folder) / "slots.old.log", ignored);
    file_.open(path);
    if (!file_.is_open()) return;
    engine::Log::setSink([this](engine::LogLevel level, std::string_view text) { write(level, text); });
}

LogFile::~LogFile() {
    if (file_.is_open()) engine::Log::setSink(nullptr);
}

std::string LogFile::timeNow() {
    return fmt::format("{:%Y-%m-%d %H:%M:%S}", fmt::localtime(std::time(nullptr)));
}

void LogFile::write(engine::LogLevel level, std::string_view text) {
    // Ignores failures, because standard error may be closed.
    if (level == engine::LogLevel::Error)
        std::fprintf(stderr, "%.*s\n", static_cast<int>(text.size()), text.data());
    file_ << timeNow() << ' ' << static_cast<int>(level) << ' ' << text << std::endl;
}

}  // namespace host
