#include "host/platform/CrashLog.h"

#include <filesystem>
#include <fstream>

#include "host/platform/LogFile.h"

namespace host {

CrashLog::CrashLog(const std::string& folder) {
    if (folder.empty()) return;
    namespace fs = std::filesystem;
    std::error_code ignored;  // usually there is no previous log
    file_ = (fs::path(folder) / "errors.log").string();
    fs::rename(file_, fs::path(folder) / "errors.old.log", ignored);
}

void CrashLog::report(const std::string& key, const std::string& text) {
    if (file_.empty() || !reported_.insert(key + text).second) return;
    std::ofstream file(file_, std::ios::app);
    file << LogFile::timeNow() << ' ' << key << '\n';
    for (const auto& [name, value] : userData_) file << "  " << name << ": " << value << '\n';
    file << text << "\n\n";
}

}  // namespace host
