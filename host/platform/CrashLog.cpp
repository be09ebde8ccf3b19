#include "host/platform/CrashLog.h"

#include <fmt/chrono.h>
#include <fmt/format.h>

#include <cstdio>
#include <ctime>
#include <filesystem>

namespace host {

namespace {

namespace fs = std::filesystem;

std::string timeNow() {
    return fmt::format("{:%Y-%m-%d %H:%M:%S}", fmt::localtime(std::time(nullptr)));
}

}  // namespace

CrashLog::CrashLog(const std::string& folder) {
    if (folder.empty()) return;
    std::error_code ignored;  // a folder that cannot be written only costs the log
    fs::create_directories(folder, ignored);
    const fs::path log = fs::path(folder) / "slots.log";
    fs::rename(log, fs::path(folder) / "slots.old.log", ignored);
    log_.open(log);
    reportFile_ = (fs::path(folder) / "errors.log").string();
    fs::rename(reportFile_, fs::path(folder) / "errors.old.log", ignored);
    engine::Log::setSink([this](engine::LogLevel level, std::string_view text) { write(level, text); });
}

CrashLog::~CrashLog() {
    if (!reportFile_.empty()) engine::Log::setSink(nullptr);
}

void CrashLog::write(engine::LogLevel level, std::string_view text) {
    // Where nobody takes it, nothing else must fail.
    if (level == engine::LogLevel::Error)
        std::fprintf(stderr, "%.*s\n", static_cast<int>(text.size()), text.data());
    log_ << timeNow() << ' ' << static_cast<int>(level) << ' ' << text << '\n';
    if (level == engine::LogLevel::Error) log_.flush();
}

void CrashLog::report(const std::string& key, const std::string& text) {
    if (reportFile_.empty()) return;
    std::ofstream file(reportFile_, std::ios::app);
    file << timeNow() << ' ' << key << '\n';
    for (const auto& [name, value] : userData_) file << "  " << name << ": " << value << '\n';
    file << text << "\n\n";
}

}  // namespace host
