#pragma once

#include <fstream>
#include <string>
#include <string_view>

#include "engine/base/Log.h"

namespace host {

// Log file of the program: "slots.log" in the data folder. Opened before the engine, so that the engine's
// first messages are logged, and flushed after each line, so that a crash loses none. The log of the previous
// run is kept in "slots.old.log".
class LogFile {
  public:
    explicit LogFile(const std::string& folder);  // "" = nothing is written
    ~LogFile();
    LogFile(const LogFile&) = delete;
    LogFile& operator=(const LogFile&) = delete;

    static std::string timeNow();  // in the format of the log

  private:
    void write(engine::LogLevel level, std::string_view text);

    std::ofstream file_;
};

}  // namespace host
