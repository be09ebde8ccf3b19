#pragma once

#include <fstream>
#include <string>
#include <string_view>

#include "engine/base/Log.h"

namespace host {

// The program's log: "slots.log" in the data folder. It opens before the engine, whose first words would be
// lost, and has each line at once, also when the program ends without a word. The log of the play before
// stays as "slots.old.log".
class LogFile {
  public:
    explicit LogFile(const std::string& folder);  // "" = nothing is written
    ~LogFile();
    LogFile(const LogFile&) = delete;
    LogFile& operator=(const LogFile&) = delete;

    static std::string timeNow();  // as its lines begin

  private:
    void write(engine::LogLevel level, std::string_view text);

    std::ofstream file_;
};

}  // namespace host
