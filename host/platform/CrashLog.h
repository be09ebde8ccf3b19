#pragma once

#include <fstream>
#include <map>
#include <string>
#include <string_view>

#include "engine/base/Log.h"

namespace host {

// The program's log and its reports of errors: files in the data folder, nothing is sent anywhere. The log of
// the play before stays as "slots.old.log".
class CrashLog {
  public:
    explicit CrashLog(const std::string& folder);  // "" = nothing is written
    ~CrashLog();
    CrashLog(const CrashLog&) = delete;
    CrashLog& operator=(const CrashLog&) = delete;

    void putUserData(const std::string& key, const std::string& value) { userData_[key] = value; }
    void report(const std::string& key, const std::string& text);

  private:
    void write(engine::LogLevel level, std::string_view text);

    std::string reportFile_;
    std::ofstream log_;
    std::map<std::string, std::string> userData_;  // goes with every report
};

}  // namespace host
